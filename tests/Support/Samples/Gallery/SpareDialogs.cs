/*
 * Ties the button of each exhibit to the dialog, tip or advert it opens, so nothing but the gifts
 * page shows before a tap. The page is entered straight away with a dialog made for it, and a
 * message then names the gifts panel.
 */
using Game.Profile;
using Spare.Adverts;
using Spare.Dialogs;

namespace Support.Samples.Gallery;

/// <summary>Dialogs, tips and the buttons for them.</summary>
public sealed class SpareDialogs : Component
{
    [Child("Page/Gifts")] PersonalDetailBasePanel page = null!;
    [Child("Tip/Bubble")] NormalTipPanel tip = null!;
    [Child("Masked/Bubble")] CommonAniTipPanel masked = null!;

    protected override void Started()
    {
        // Each pair holds an exhibit's node and a dialog's name: "Coins/Open" opens
        // "SpareCoinsDialog". Init is given to all five, but the cast lets it fill only an
        // IndieGameLevelCoinsDialog.
        foreach (var (exhibit, dialog) in new[] { ("Growing", "SpareGrowingDialog"), ("Parts", "SparePartsDialog"),
            ("Machine", "SpareMachineDialog"), ("Coins", "SpareCoinsDialog"), ("Paytable", "SparePaytableDialog") })
            Node.OnTap(exhibit + "/Open", () => IDialogOpener.Current.Open(new(dialog, null, AtOnce: true)
            {
                Init = static opened => (opened as IndieGameLevelCoinsDialog)?.Show([new() { Type = "Coins",
                    Count = 250_000 }]),
            }));
        Node.OnTap("Adverts/Open", ShowAdverts);
        Node.OnTap("Tip/Button", tip.OpenTipPanel);
        Node.OnTap("Masked/Button", masked.OnOpenAniTipButtonClick);
        page.OnEnter(new PersonalDetailDialog());
        Stage.Bus.Send("personalPanelRefresh", PersonalDetailPanelType.Gifts);
    }

    /// <summary>A game of the maker's, with an icon from its own folder.</summary>
    static void ShowAdverts()
    {
        // A second tap works too: CreateDirectory accepts a folder that exists, and the copy
        // overwrites.
        var folder = Directory.CreateDirectory(Path.Combine(Device.Current.DataPath, "icons")).FullName;
        File.Copy(Engine.Files.Content.File("pictures/1f3b2.png"), Path.Combine(folder, "Dice.png"), overwrite: true);
        QMAdsGO.Instance.InitMoreGame([new Dict { ["BundleId"] = "dice", ["AppName"] = "Dice",
            ["AppDesc"] = "Roll them" }], folder);
        QMAdsGO.Instance.ShowMoregame();
    }
}
