/*
 * Steps the form's club type between Public at 0 and Private at 1, and shows each choice as it is
 * written.
 */
using Events.Clans.Records;
using static Events.Clans.ClanViews;

namespace Events.Clans.Founding;

public sealed class BrixaClanTypePanel : ClanPicker
{
    /// <summary>
    /// A joined club of any type but Public starts at 1, and a new club at 0.
    /// </summary>
    protected override int First => Clan.IsJoined && Clan.mBrixaClanClub.type != BrixaClanClub.Public ? 1 : 0;
    protected override int Last => 1;

    protected override void Choose(int index)
    {
        var type = index == 0 ? BrixaClanClub.Public : BrixaClanClub.Private;
        Node.SetType("ContentPanel/Image", "ContentPanel/Text", type);
        Clan.clan["type"] = type;
    }
}
