/*
 * Runs one box from tap to payout. Pick draws the award and books it, and only a successful
 * booking starts Reveal, which plays the timed steps. The boxes keep in step through bus messages
 * that carry the picked index, so each one decides whether it is the picked box or a bystander.
 * The dialog's Busy flag is shared by them all and holds off a second pick until the sequence is
 * over.
 */
using System.Collections;

namespace Events.Medals.Bonus;

/// <summary>One box. When it is picked it pays three awards, and the others show what they held.</summary>
public sealed class MedalBonusBoxItem : PlayAnimatorMono
{
    const string OpenBoxMsg = "OpenBoxMsg", FlyAfterMsg = "FlyAfterMsg", OpenBlackBoxMsg = "OpenBlackBoxMsg",
        RefreshAwardMsg = "RefreshAwardMsg";

    [Child("AwardPanel")] AwardRow awardPanel = null!;
    List<object?> award = [];
    List<AwardNode> awardNodes = [];
    /// <summary>
    /// The multiplier's value rather than a flag: 0 means none, 3 means the box pays three times.
    /// </summary>
    int isMultiplier;

    public int itemIndex;
    public MedalBonusPrizePanel bonusPrizePanel = null!;

    static MedalManager Medals => MedalManager.Instance;
    MedalBonusGameDialog Game => Node.GetAbove<MedalBonusGameDialog>()!;

    protected override void Created()
    {
        base.Created();
        Node.OnTap("", Pick);
        Listen<int>(OpenBoxMsg, picked =>
        {
            // The picked box has already drawn in Pick; drawing again would replace the award that
            // was booked.
            if (picked == itemIndex) return;
            InitAward();
            PlayAnimation("black");
        });
        Listen<int>(RefreshAwardMsg, _ => ShowMultiplier(0));
        Listen<int>(FlyAfterMsg, picked =>
        {
            if (picked != itemIndex) PlayAnimation("blackopen");
        });
        // Only the picked box was last set to "fly", so this trigger tells it from the others.
        Listen(OpenBlackBoxMsg, () => PlayAnimation(currentAniTrigger == "fly" ? "add" : "blackadd"));
        Listen(MedalBonusGameMultiplierPanel.OnMultiplierFlyMsg, () => ShowMultiplier(Medals.pickMultiplier));
        ShowMultiplier(Medals.pickMultiplier);
    }

    void ShowMultiplier(int multiplier)
    {
        isMultiplier = multiplier;
        Node.Switch("Multiplier", multiplier > 0);
        Node.Write("Multiplier/Text", $"x{multiplier}");
    }

    void InitAward()
    {
        award = Medals.DrawBox(isMultiplier >= 1);
        awardPanel.Show(awardNodes = AwardNodeManager.RewardObjectListToAwardNode(award));
    }

    void Pick()
    {
        if (Medals.pickCount < 1 || Game.Busy) return;
        Hold(true, "");
        InitAward();
        var para = new Dict
        {
            ["medalBonusPickCount"] = Medals.pickCount,
            ["reward"] = Enumerable.Repeat(award, Math.Max(1, isMultiplier)).SelectMany(static box => box).ToList(),
        };
        Payout.Book(0, AddCoinType.medalBonusGame, para, success =>
        {
            // The booking stands even if the box has gone meanwhile; only the show is skipped.
            if (Destroyed) return;
            if (success) Run(Reveal());
            else Hold(false, "That didn't open. Please try again.");
        });
    }

    void Hold(bool busy, string hint)
    {
        Game.Busy = busy;
        Stage.Bus.Send(MedalBonusGameDialog.OnCanCloseMsg, !busy);
        Node.Parent!.Write("Hint", hint);
    }

    IEnumerator Reveal()
    {
        PlayAnimation("open");
        AudioEntity.Instance.PlayEffect("Box");
        Stage.Bus.Send(OpenBoxMsg, itemIndex);
        yield return Wait.Seconds(1.2);
        if (isMultiplier >= 1)
        {
            MonoFun.FindAnimatorSetTrigger(Node, "Multiplier", "bigwin");
            yield return Wait.Seconds(0.5);
            // Brings the shown counts up to what was booked. It must come before RefreshAwardMsg,
            // which sets isMultiplier to 0 on every box, this one too.
            foreach (var node in awardNodes) node.Count *= isMultiplier;
            awardPanel.Show(awardNodes);
            Stage.Bus.Send(RefreshAwardMsg, itemIndex);
            PlayAnimation("booster");
            AudioEntity.Instance.PlayMultiplierEffect();
            yield return Wait.Seconds(0.8);
        }
        bonusPrizePanel.RefreshAward(awardNodes);
        // The dialog may be closed from here on, but Busy still blocks further picks.
        Stage.Bus.Send(MedalBonusGameDialog.OnCanCloseMsg, true);
        PlayAnimation("fly");
        Node.Get<CommonBezierPathMove>("FlyPanel")!.DoMissionStarFly(bonusPrizePanel.OnArrived);
        yield return Wait.Seconds(0.7);
        Stage.Bus.Send(FlyAfterMsg, itemIndex);
        yield return Wait.Seconds(1.8);
        Stage.Bus.Send(OpenBlackBoxMsg);
        // The dialog answers by working out Busy anew, which is what frees the next pick after a
        // success.
        Stage.Bus.Send(MedalManager.OnMedalSwitchMsg);
    }
}
