using Server.Players;

namespace Server.Live;

/// <summary>The player or a rival, as others see them.</summary>
public sealed record Person(string Uid, string Name, string Avatar, string Frame, int Level)
{
    public static Person Of(PlayerState player)
    {
        string Text(string key) => DictionaryUtil.GetDictStringByKey(player.Record, key);
        return new Person(player.Uid, Text("name"), Text("avatar"), Text("avatarFrame"), player.Level);
    }

    /// <summary>The keys that most lists of players have.</summary>
    public Dict Row() => new()
    {
        ["uid"] = Uid, ["name"] = Name, ["iconURL"] = Avatar, ["facebookUrl"] = "", ["avatarFrame"] = Frame,
        ["lv"] = (long)Level,
    };
}
