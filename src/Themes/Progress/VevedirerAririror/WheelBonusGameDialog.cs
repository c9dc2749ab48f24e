/*
 * Runs the wheel of a bonus whose award is already drawn. InitWheel writes the wedges and waits
 * for Spin, from the button or from WhenUnattended; Spin rolls to the award, and OnWheelRollStop
 * closes the dialog two seconds after the wheel stops.
 */
namespace Themes.Progress.VevedirerAririror;

/// <summary>The wheel of a node. It turns once, to the wedge that the spin has drawn, and closes.</summary>
public sealed class WheelBonusGameDialog : UIDialog
{
    public WheelController wheelController = null!;

    /// <summary>By buff.</summary>
    public List<string> buffPictures = [], buffNames = [];

    [Child("WheelPanel/BtnSpin")] Button spin = null!;

    public void InitWheel(VevedirerAririrorBonusGame game)
    {
        var (award, betCoins) = (game.GetBonusData().Award, game.GetBonusData().GetBetCoins());
        bResponseBackButton = false;
        Shows.Sound("wheel1");
        SetMyBackGroundMusic("wheel2");
        if (game.GetWheel() is { } table) wheelController.SetWheelData(table, 1, ChangeText);
        spin.Clicked.Add(Spin);
        game.WhenUnattended(Spin);

        void ChangeText(Label text, double v)
        {
            // A value is a number of bets: 5 at 1000 coins reads 5000. A buff is negative, so
            // Math.Max gives it one bet.
            text.Text = Utilities.AbbreviateNumberWithOneF(Math.Max(1, (long)v) * betCoins);
            if (v >= 0) return;
            // Buffs run down from -1: -1 is picture 0 and -2 is picture 1.
            var buff = (int)-v - 1;
            MonoFun.FindImageAndSetTexture(text.Node.Parent, "Icon", buffPictures[buff]);
            MonoFun.FindImageAndSetTexture(Node, "Boost/Icon", buffPictures[buff]);
            MonoFun.FindTextAndSetText(Node, "Boost/Text", buffNames[buff]);
        }

        void Spin()
        {
            // Spin can come from two sides, even after the dialog has gone. The disabled button
            // marks that the wheel has turned, so a second call does nothing.
            if (!this.Exists() || !spin.Interactable) return;
            spin.Interactable = false;
            MonoFun.FindAnimatorSetTrigger(Node, "Animation", "spin");
            wheelController.OnInitGameConfig(null, OnWheelRollStop, null);
            wheelController.SetData(award.vs, award.i);
            wheelController.StartRoll();
        }
    }

    void OnWheelRollStop()
    {
        MonoFun.FindAnimatorSetTrigger(Node, "Animation", "win");
        AudioManager.Instance.StopMusicAudio("wheel2");
        Shows.Sound("wheel3");
        this.After(2, Close);
    }
}
