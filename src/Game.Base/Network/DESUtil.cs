using System.Security.Cryptography;
using System.Text;

namespace Game.Network;

/// <summary>Cipher and digests of everything that travels or is stored enciphered. Despite its old name it is AES,
/// with ECB and PKCS7 padding: stored files and both ends of the wire rely on that form.</summary>
public static class DESUtil
{
    static readonly UTF8Encoding Utf8 = new(false, throwOnInvalidBytes: true);

    /// <param name="sKey">16, 24 or 32 characters.</param>
    public static byte[] Encrypt(byte[] array, string sKey)
    {
        using var aes = Aes.Create();
        aes.Key = Utf8.GetBytes(sKey);
        return aes.EncryptEcb(array, PaddingMode.PKCS7);
    }

    public static byte[] Decrypt(byte[] array, string sKey)
    {
        using var aes = Aes.Create();
        aes.Key = Utf8.GetBytes(sKey);
        return aes.DecryptEcb(array, PaddingMode.PKCS7);
    }

    /// <summary>Base64 of the enciphered UTF-8 text.</summary>
    public static string Encrypt(string text, string sKey) =>
        Convert.ToBase64String(Encrypt(Utf8.GetBytes(text), sKey));

    public static string Decrypt(string text, string sKey) =>
        Utf8.GetString(Decrypt(Convert.FromBase64String(text), sKey));

    /// <summary>32 lower-case hexadecimal characters; an upper-case digest would be another key.</summary>
    public static string GetMD5(byte[] bytValue) => Convert.ToHexStringLower(MD5.HashData(bytValue));

    public static string GetMD5(string sDataIn) => GetMD5(Utf8.GetBytes(sDataIn));

    /// <summary>Digest of a whole file; empty when it doesn't exist.</summary>
    public static string getFileHash(string filePath)
    {
        try
        {
            using var file = File.OpenRead(filePath);
            return Convert.ToHexStringLower(MD5.HashData(file));
        }
        catch (Exception e) when (e is FileNotFoundException or DirectoryNotFoundException)
        {
            Console.WriteLine(e.Message);
            return "";
        }
    }
}
