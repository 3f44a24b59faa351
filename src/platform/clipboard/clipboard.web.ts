/**
 * Also works where `navigator.clipboard` is missing: at any URL but HTTPS and localhost.
 * expo-clipboard would copy from a focused text field there, but an open modal takes the focus
 * back, and the copy is empty.
 */
export async function copyText(text: string): Promise<boolean> {
  const put = (event: ClipboardEvent) => {
    event.clipboardData?.setData('text/plain', text);
    event.preventDefault();
  };
  document.addEventListener('copy', put);
  const isCopied = document.execCommand('copy');
  document.removeEventListener('copy', put);
  return isCopied;
}
