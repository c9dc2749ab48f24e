/*
 * Fills the content with nine logo tiles and remembers the name of the last one tapped. Confirming
 * closes the dialog and puts that name into the shared form.
 */
using static Events.Clans.ClanViews;

namespace Events.Clans.Founding;

public sealed class BrixaClanChooseLogoDialog : UIDialog
{
    const int Logos = 9;

    [Child("ContentPanel/IconView/Viewport/Content")] Node content = null!;

    string icon = "Clan_1";

    public override void InitUI()
    {
        base.InitUI();
        for (var i = 1; i <= Logos; i++)
        {
            var item = content.Add(Templates.Load(nameof(BrixaClanIconItem))!).Get<BrixaClanIconItem>()!;
            item.SetIcon($"Clan_{i}");
            item.OnClickCallBack = chosen => icon = chosen.Node.Name;
        }
        Node.OnTap("ContentPanel/BtnConfirm", () =>
        {
            Close();
            // The form is written before the message goes out, because BrixaClanChooseLogoPanel
            // reads the icon from it when it hears Logo.
            Clan.clan["icon"] = icon;
            Stage.Bus.Send(ClanMsg.Logo);
        });
    }
}
