using Engine.Graphics;
using Game.Audio;
using Game.Dialogs;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Game.Slots.Panels;

/// <summary>
/// Three suitcases, whose prize is fixed before: the chosen one shows it, the others what is left. It credits nothing,
/// and tells the coins as it closes.
/// </summary>
public class PickBonusDialog : UIDialog
{
    public const string OnShowPickMsg = nameof(OnShowPickMsg);

    public PickController pickController => Get<PickController>()!;

    /// <summary>Palettes of the smallest prize, of those between, and of the largest.</summary>
    public string font1 = "sapphire", font2 = "amethyst", font3 = "ruby";

    [Child("Animation/Prizes")] Node prizes = null!;

    List<int> cs = [];
    bool _told;

    long Prize => Bet * pickController.GetTargetWedgeValue();
    static long Bet => UserProfile.Instance.currentBetNumber;

    /// <param name="strip">The prizes, in bets.</param>
    public void InitPick(RandomStrip<int> strip, float awardValue, int awardIndex)
    {
        bResponseBackButton = false;
        cs = [.. strip.weightDatas.Select(static entry => entry.value)];
        pickController.SetPickData(strip, 1, ChangeText);
        pickController.OnInitGameConfig(null, OnWheelRollStop);
        pickController.SetData(awardValue, awardIndex);
        pickController.StartRoll();
        foreach (var (label, value) in prizes.GetAllBelow<Label>().Zip(cs.Order())) ChangeText(label, value);
        InitBox();
    }

    public override void Close()
    {
        if (!_told) Stage.Bus.Send(OnShowPickMsg, Prize);
        _told = true;
        base.Close();
    }

    /// <summary>The suitcases take taps from the start, so nothing waits for this.</summary>
    protected virtual void OnWheelRollStop() { }

    string GetFont(int value) => value == cs.Max() ? font3 : value == cs.Min() ? font1 : font2;

    // Written as the prize will be: the suitcases find it by its text.
    void ChangeText(Label text, double value)
    {
        if (value < 1) return;
        text.Text = Utilities.AbbreviateNumber((long)value * Bet);
        text.Node.Parent?.Get<Image>()?.Palette = GetFont((int)value);
    }

    void InitBox()
    {
        var cases = Node.GetAllBelow<PickBonusItem>();
        foreach (var suitcase in cases)
            suitcase.SetButtonClick(() =>
            {
                AudioEntity.Instance.PlayEffect("chestpick");
                MonoFun.FindAnimatorSetTrigger(Node, "Animation/Pickachest", "hide");
                suitcase.SetText(Utilities.AbbreviateNumber(Prize), GetFont(pickController.GetTargetWedgeValue()));
                this.After(2, Close);
            });
        BetweenSpins.WhenUnattended(this, 4, cases[0].Button.Clicked.Raise);
    }
}
