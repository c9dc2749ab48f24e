using System.Text;

namespace Game.Slots.Data;

/// <summary>The form of machine files: JSON, enciphered under the key of the settings.</summary>
public static class MachineFile
{
    /// <summary>
    /// Where a machine's file lies in the resource folder. A name from the server never leads out of it.
    /// </summary>
    public static string PathOf(string dataName) =>
        dataName != "" && dataName.IndexOfAny(['/', '\\', ':', '\0']) < 0
            && !dataName.Contains("..", StringComparison.Ordinal)
            ? "Machines/" + dataName
            : throw new MachineFileException("DataName", $"\"{dataName}\" isn't the name of a file");

    public static byte[] Seal(Dict root, string key) => DESUtil.Encrypt(Encoding.UTF8.GetBytes(Json.Write(root)), key);

    public static Dict Open(byte[] bytes, string key) =>
        Json.Parse(DESUtil.Decrypt(bytes, key)) as Dict ?? throw new FormatException("its content isn't an object");

    internal static Dict Open(byte[] bytes) => Open(bytes, SlotServices.Current.MachineKey);
}
