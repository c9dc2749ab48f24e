using System.Globalization;

namespace Game.Lobby;

/// <summary>What a machine's card shows: its name, colours and three pictures, the largest first.</summary>
public sealed record MachineArt(string Title, string Palette, string[] Pictures, string Feature, bool Large)
{
    /// <summary>Its name in the code.</summary>
    public string Machine { get; init; } = "";

    public static MachineArt Of(string machine)
    {
        var entry = QMConfig.Instant.GetDictionaryValue("SlotInfo", machine);
        return new(
            DictionaryUtil.GetStringValue(entry, machine, "Title").ToUpper(CultureInfo.InvariantCulture),
            DictionaryUtil.GetStringValue(entry, "night", "Palette"),
            DictionaryUtil.GetStringValue(entry, "1f3b0", "Card").Split(' ', StringSplitOptions.RemoveEmptyEntries),
            DictionaryUtil.GetStringValue(entry, "", "Feature"),
            DictionaryUtil.GetBoolValue(entry, false, "Large")) { Machine = machine };
    }

    /// <summary>A card's words in place of an amount. Jackpots have none until their pools are pushed.</summary>
    public string Line => Feature == "" ? "JACKPOTS" : Feature;

    public string Picture(int index) => index < Pictures.Length ? Pictures[index] : "";
}
