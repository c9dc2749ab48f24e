/*
 * Opens a tip when the badge in TurboPanel sends the message that carries the subclass's name. The
 * subclass gives only the text; the countdown in it follows the buff that ends sooner, since the
 * text is true only until then.
 */
using static Game.UI.MonoFun;

namespace Game.Bonuses.Hourly;

/// <summary>Explains one combination of the speed-ups, and counts down the one that ends first.</summary>
public abstract class SpeedTipPanel : CommonAniTipPanel
{
    protected const string Time = "<color=#FBAB15>{0}</color>";

    protected abstract string strTextFormat { get; }

    protected override void Created()
    {
        base.Created();
        // OneHRSpeedyTurboPanel listens to "ClickBtnOneHRSpeedyTurboMsg", so renaming a subclass
        // cuts it off from the badge.
        Listen($"ClickBtn{GetType().Name.Replace("Panel", "")}Msg", OnCommonAniTipButtonClick);
    }

    public override void OpenTipPanel()
    {
        base.OpenTipPanel();
        var (turbo, speedy) = (Perks.Buff(Perks.Turbo), Perks.Buff(Perks.OneHRSpeedy));
        // A missing turbo makes the comparison false, which leaves speedy; with neither buff the
        // text goes in without a countdown.
        if ((speedy == null || turbo?.EndDateTime < speedy.EndDateTime ? turbo : speedy) is not { } first)
        {
            FindTextAndSetText(Node, "Text", strTextFormat);
            return;
        }
        CountdownText.Start(Node, "Text", first.EndDateTime, () =>
        {
            OnCloseAniTipButtonClick();
            // TurboPanel refreshes its badge on this message.
            this.After(0.3, () => Stage.Bus.Send(first.Type + "ExpireMsg"));
        }, strTextFormat, TimeForm.Days);
    }
}
