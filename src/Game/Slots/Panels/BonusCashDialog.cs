/*
 * Rolls up the win of a bonus game and tells Counting, step by step, how much of it is still to be
 * shown. InitUI wires the button and the closing by itself, AwardCoinsRollUp starts the roll
 * through FeatureDialogs.Count, and Gone settles a count that was cut short.
 */
using Engine.Controls;
using Game.Audio;
using Game.Dialogs;

namespace Game.Slots.Panels;

/// <summary>Counts up what a bonus game has won.</summary>
public class BonusCashDialog : UIDialog
{
    const float CountTime = 3.5f, Stay = 5;

    protected IncreaseText? Text;
    protected long mAwardCoins;

    /// <summary>
    /// True at rest, so a dialog that never counted goes without an end sound. Count sets it to
    /// false at the start and to true at the end.
    /// </summary>
    bool _counted = true;

    /// <inheritdoc cref="IBigWinDialog.Counting"/>
    public Action<long>? Counting { private get; set; }

    public override void InitUI()
    {
        base.InitUI();
        AudioEntity.Instance.PlayEffect("Settlement");
        var button = Node.Get<Button>("Animation/FrontCanvas/Button/")
            ?? Node.Get<Button>("Animation/ContentPanel/BtnAccept");
        button?.Clicked.Add(() => Close());
        FeatureDialogs.CloseAfter(this, button, Stay);
    }

    public void AwardCoinsRollUp(long awardCoins)
    {
        Text = FeatureDialogs.Number(this, "Animation/FrontCanvas/Image/Text/", "Animation/WinCoins",
            "Animation/ContentPanel/CoinsText");
        if (Text == null) return;
        mAwardCoins = awardCoins;
        Counting?.Invoke(awardCoins);
        // The listener gets the remainder: with 400 of 1000 shown it hears 600.
        Text.onUpdated = shown => Counting?.Invoke(awardCoins - shown);
        FeatureDialogs.Count(Text, awardCoins, CountTime, true, done =>
        {
            _counted = done;
            if (done) Counting?.Invoke(0);
        });
    }

    public override void Close()
    {
        if (!StaysForSum(Text)) base.Close();
    }

    protected override void Gone()
    {
        if (!_counted)
        {
            Counting?.Invoke(0);
            FeatureDialogs.EndCounting();
        }
        base.Gone();
    }
}
