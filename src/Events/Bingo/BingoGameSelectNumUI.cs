/*
 * Keeps one cell in step with the manager, which holds the card: the cell looks up its number by
 * myIndex, then follows bus messages and drops calls for other numbers. The current animation
 * trigger doubles as its state: arming a ball turns "normal" into "wild", and only a "wild" cell
 * passes a tap on to the manager.
 */
namespace Events.Bingo;

/// <summary>One cell of the card. While a wild ball is armed, a tap on an open one marks it.</summary>
public sealed class BingoGameSelectNumUI : PlayAnimatorMono
{
    [Child("Animation/Box0")] Node mBoxObj = null!;
    [Child("Animation/Text")] Label mText = null!;
    [Child("Animation/Label")] Label mLabel = null!;
    [Child("Animation/Button")] Button button = null!;

    /// <summary>Row by row, from 0.</summary>
    public int myIndex;

    public int myNum { get; private set; }

    static BingoGameManager Bingo => BingoGameManager.Instance;

    protected override void Created()
    {
        base.Created();
        RefreshMyNum();
        button.Clicked.Add(Mark);
        Listen(BingoMsg.NextCard, RefreshMyNum);
        Listen<BuffItem>(BuffItem.BuffOpenMsg, OnBuff);
        Listen<BuffItem>(BuffItem.BuffEndMsg, OnBuff);
        Listen<int>(BingoMsg.Called, OnCalled);
        Listen<int>(BingoMsg.WildMarked, OnCalled);
        Listen(BingoMsg.WildArmed, () => PlayIf(currentAniTrigger == "normal", "wild"));
        // The marked cell is left for OnCalled to animate. A failure sends 0, so a wild cell with
        // number 12 goes back to normal as well.
        Listen<int>(BingoMsg.WildUsed, number => PlayIf(currentAniTrigger == "wild" && number != myNum, "normal"));
        Listen(BingoMsg.CardFinished, () => PlayIf(Bingo.IsNumInAwardLine(myNum), "win"));
    }

    void RefreshMyNum()
    {
        myNum = Bingo.GetSelectNumByIndex(myIndex);
        mText.Text = mLabel.Text = $"{myNum}";
        RefreshBox();
        PlayAnimation(Bingo.GetNumAniTrigger(myNum));
    }

    void RefreshBox() => mBoxObj.ActiveSelf = Bingo.CheckIsNumWithBonus(myNum);

    void OnBuff(BuffItem buff)
    {
        if (buff.CheckTypeByKey(BingoGameManager.ChestBooster)) AddDelayAction(0.2f, RefreshBox);
    }

    void OnCalled(int number)
    {
        if (number != myNum) return;
        // The bonus is looked up when the second has passed, not when the message arrives.
        AddDelayAction(1, () =>
        {
            var chest = Bingo.CheckIsNumWithBonus(number);
            PlayAnimation(chest ? "bonus" : "collect");
            Bingo.PlaySound(chest ? "chest" : "daub");
        });
    }

    void Mark()
    {
        // The number is read before the request, since the next card may change myNum before the
        // reply comes.
        var (number, bus) = (myNum, Stage.Bus);
        if (currentAniTrigger == "wild")
            Bingo.DoRequestWildNum(number, marked => bus.Send(BingoMsg.WildUsed, marked ? number : 0));
    }

    void PlayIf(bool holds, string trigger)
    {
        if (holds) PlayAnimation(trigger);
    }
}
