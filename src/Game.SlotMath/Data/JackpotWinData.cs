/*
 * Carries one jackpot win from the server's push to the announcement in the game: JackpotData
 * parses each entry through Parse, then sends the object over the bus.
 */
namespace Game.Slots.Data;

/// <summary>Another player's jackpot, as the server tells it.</summary>
public sealed class JackpotWinData
{
    public const string name_key = "name";
    public const string user_key = "user";
    public const string machine_key = "machine";
    public const string url_key = "url";
    public const string coin_key = "coin";
    public const string jackpotID_key = "jackpotID";
    public const string facebookUrl_key = "facebookUrl";

    /// <summary>
    /// Compared with the player's id to leave out the player's own wins.
    /// </summary>
    public string? user;
    public string? name;
    public string? machine;
    public string? url;
    public string? facebookUrl;
    public string? avatarFrame;
    public long coin;
    public int jackpotID;

    /// <summary>
    /// Texts are cast, not converted: a number under "user" would leave user null, and the win
    /// would then not be recognised as the player's own.
    /// </summary>
    public static JackpotWinData? Parse(Dict? dict) => dict == null ? null : new JackpotWinData
    {
        user = DictionaryUtil.GetObject(dict, user_key) as string,
        name = DictionaryUtil.GetObject(dict, name_key) as string,
        machine = DictionaryUtil.GetObject(dict, machine_key) as string,
        url = DictionaryUtil.GetObject(dict, url_key) as string,
        facebookUrl = DictionaryUtil.GetObject(dict, facebookUrl_key) as string,
        avatarFrame = DictionaryUtil.GetObject(dict, "avatarFrame") as string,
        coin = DictionaryUtil.GetLongByKey(dict, coin_key),
        jackpotID = DictionaryUtil.GetIntByKey(dict, jackpotID_key),
    };
}
