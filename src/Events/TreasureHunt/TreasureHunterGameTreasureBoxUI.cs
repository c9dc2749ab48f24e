/*
 * Shows one treasure box and turns taps on it into requests to the manager. On the board it only
 * has a node number and reacts to the magic's choice; Bind gives it a slot and a record, which the
 * tap handlers need. From then on the record decides between locked, counting down and ready to
 * collect. Each way of opening a slot's box ends in OnOpenTreasure, which frees the slot's look
 * and destroys the node. UnlockTip messages keep the tips of all boxes in step.
 */
using System.Numerics;
using Engine.Animation;
using Events.Missions;

namespace Events.TreasureHunt;

/// <summary>A box, on a node of the board or in a slot, where it is unlocked, counts down and is opened.</summary>
public sealed class TreasureHunterGameTreasureBoxUI : PlayAnimatorMono
{
    /// <summary>0 in a slot.</summary>
    int mPos;
    /// <summary>
    /// The price last written. It starts at -1 so that a first price of 0 is written too.
    /// </summary>
    long _price = -1;
    TreasureBoxCollected? mTreasureBoxCollected;
    TreasureHunterGameChestSlotUI? mTreasureHunterGameChestSlotUI;

    static TreasureHunterGameManager Hunt => TreasureHunterGameManager.Instance;
    /// <summary>
    /// Valid only after Bind.
    /// </summary>
    int Slot => mTreasureHunterGameChestSlotUI!.mSlotIndex;

    protected override void Created()
    {
        base.Created();
        Listen(HuntMsg.ChoiceBegin, () =>
        {
            if (Hunt.CheckPosNodeWithinNextRoll(mPos)) PlayAnimation("wild");
        });
        Listen(HuntMsg.ChoiceEnd, () =>
        {
            // A box with mPos 0 is skipped, or it would lose the pose that Bind has given it.
            if (mPos > 0) PlayAnimation("idle");
        });
        Listen(HuntMsg.UnlockTip, ShowTip);
        Node.OnTap("LockPanel", Unlock);
        Node.OnTap("CountDownPanel/BtnBuy", Hurry);
        Node.OnTap("CollectPanel/BtnCollect", () => Hunt.TestTreasureBoxCollect(Slot, OnOpenTreasure));
    }

    public void InitTreasureHunterGameTreasureBoxUI(int node, bool upgraded)
    {
        mPos = node;
        Node.Switch("Up", upgraded);
    }

    public void Upgrade()
    {
        Node.Switch("Up", true);
        PlayAnimation("idle_up");
    }

    /// <summary>Puts it into a slot, and shows the state of its record.</summary>
    public void Bind(TreasureHunterGameChestSlotUI slot, TreasureBoxCollected record)
    {
        (mTreasureHunterGameChestSlotUI, mTreasureBoxCollected) = (slot, record);
        (Node.Name, Node.Scale, Node.WorldPosition) = ("Box", Vector2.One, slot.Node.ToWorld(new(0, -14)));
        Node.Write("LockPanel/Text", record.GetTimeText());
        ShowTip();
        slot.PlayAnimation(record.mIsUnlock && !record.mIsTimeDown ? "ready" : "on");
        // Counting down is tested first, so an unlocked box whose time still runs shows "down" and
        // not "collect". With neither flag set it is "lock".
        PlayAnimation(record.mIsTimeDown ? "down" : record.mIsUnlock ? "collect" : "lock");
        if (!record.mIsTimeDown) return;
        // At zero the same record is bound again, now to show that it can be collected, and the
        // message brings back the tips on boxes still locked.
        CountdownText.Start(Node, "CountDownPanel/Text", record.mEndDateTime, () =>
        {
            Bind(slot, record);
            Stage.Bus.Send(HuntMsg.UnlockTip);
        });
    }

    protected override void Update()
    {
        // The price is asked for on each update, but the text is written only when it has changed.
        if (mTreasureBoxCollected is { mIsTimeDown: true } record && record.GetUseGems() != _price)
            Node.Write("CountDownPanel/BtnBuy/Text", _price = record.GetUseGems());
    }

    void ShowTip() => Node.Switch("LockPanel/TipImage", !Hunt.CheckmHasEndDateTime());

    /// <summary>While another box counts down, this one can only be bought.</summary>
    void Unlock()
    {
        if (Hunt.CheckmHasEndDateTime())
            Hunt.OpenDialog(nameof(TreasureHunterGameSlotGemsBoxDialog), part: "GemsBox",
                init: dialog => ((TreasureHunterGameSlotGemsBoxDialog)dialog).InitDialog(Slot, OnOpenTreasure));
        else Hunt.UnlockTreasureBox(Slot, () =>
        {
            // The board may have closed or the slot emptied before the answer came. The record is
            // fetched anew, since its state has changed.
            if (!Destroyed && Hunt.GetTreasureBoxCollectedBySotIndex(Slot) is { } record)
                Bind(mTreasureHunterGameChestSlotUI!, record);
            Hunt.PlaySound("Unlock");
            Stage.Bus.Send(HuntMsg.UnlockTip);
        });
    }

    void Hurry()
    {
        // Read once, so the price shown, asked and sent stays the same while the countdown runs
        // on.
        var gems = mTreasureBoxCollected!.GetUseGems();
        UseGemsCommonDialog.Ask<UseGemsCommonDialog>(gems, dialog => dialog.InitDialogUI(gems, "USE GEMS TO OPEN", () =>
            Hunt.UseGemsForTreasureBox(new() { ["useGems"] = gems, ["slotIndex"] = Slot }, OnOpenTreasure)));
    }

    public void FlyTo(Node layer, Vector2 place, float scale, float seconds)
    {
        Node.SetParent(layer, keepPlace: true);
        Tween.Run(Node.WorldPosition, place, seconds, at => Node.WorldPosition = at, owner: this);
        Node.ScaleTo(new(scale), seconds);
    }

    /// <summary>What it held shows also when the board is closed meanwhile.</summary>
    void OnOpenTreasure(Dict reply)
    {
        // The delay fits the animation below: the flight ends and the box opens at 0.75 seconds,
        // the rewards follow at 1.75, and the node goes at 2.
        Rewards.HandOverAfter<TreasureHunterGameMainPanelDialog>(Destroyed ? 0 : 1.75, reply, "CollectTreasureBox",
            UserProfile.Instance.JustSendMessageGems);
        if (Destroyed) return;
        // Dropping the record ends the price updates, and stopping the countdown keeps its end
        // from binding the opened box to the slot again.
        mTreasureBoxCollected = null;
        Node.Get<CountdownText>("CountDownPanel/Text")?.Stop();
        Stage.Bus.Send(HuntMsg.UnlockTip);
        mTreasureHunterGameChestSlotUI!.PlayAnimation("off");
        PlayAnimation("win");
        FlyTo(Node.GetAbove<UIDialog>()!.Node.Find("Front")!, new(0, -60), 2.6f, 0.75f);
        this.After(0.75f, () =>
        {
            PlayAnimation("open");
            Hunt.PlaySound("treasure");
        });
        this.After(2, Node.Destroy);
    }
}
