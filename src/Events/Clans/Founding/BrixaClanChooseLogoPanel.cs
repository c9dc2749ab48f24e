/*
 * Puts a first logo into the shared form, the club's own or Clan_1, and redraws it from there when
 * the chooser sends Logo.
 */
using static Events.Clans.ClanViews;
using static Game.Data.DictionaryUtil;

namespace Events.Clans.Founding;

/// <summary>The logo in a form.</summary>
public sealed class BrixaClanChooseLogoPanel : Component
{
    protected override void Created()
    {
        // Must come before Draw, which reads the icon back.
        Clan.clan["icon"] = Clan.IsJoined ? Clan.mBrixaClanClub.icon : "Clan_1";
        Node.OnTap("ChooseBtn", static () => Clan.Open<BrixaClanChooseLogoDialog>());
        Listen(ClanMsg.Logo, Draw);
        Draw();
    }

    void Draw() => Node.SetLogo("Icon", GetDictStringByKey(Clan.clan, "icon"));
}
