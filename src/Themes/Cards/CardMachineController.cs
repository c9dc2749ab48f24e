namespace Themes.Cards;

/// <summary>A machine with a card of five by five: a large bingo is announced while the reels run on.</summary>
public class CardMachineController : CommonFXMachineController
{
    /// <summary>Shown while the reels run.</summary>
    public Node? mSpinAnimatorObj;

    public Node? mLargeOfBingoPanel;
    public float mLargeOfBingoDuration = 2.5f;

    public override void ReelsStartRun()
    {
        base.ReelsStartRun();
        MonoFun.SetSceneObject_Active(mSpinAnimatorObj, true);
        if (!((CommonBingoMachineData)machineData).CheckPlayLargeBingo()) return;
        AudioEntity.Instance.PlayEffect("bingofall");
        PlayTeaser(mLargeOfBingoDuration, mLargeOfBingoPanel);
    }

    public override void OnAllReelsStop()
    {
        MonoFun.SetSceneObject_Active(mSpinAnimatorObj, false);
        base.OnAllReelsStop();
    }
}
