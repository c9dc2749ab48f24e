using Engine.Graphics;
using Engine.Input;
using Game.Actions;
using Game.Audio;
using Game.Dialogs;
using Game.Slots.Runtime;

namespace Game.Slots.Panels;

/// <summary>
/// The dialog of all five win tiers: it counts the win up and closes by itself; a tap takes it to the end.
/// </summary>
public class BigWinDialog : UIDialog, IBigWinDialog, IPressable
{
    const string Number = "ContentPanel/CoinPanel/WinCoinsText/";

    /// <summary>Seconds that counting takes, and until a tap is taken.</summary>
    public float mTextAddTime = 5, mCanClickTime = 2;

    /// <summary>Seconds until the sound of counting begins.</summary>
    public float mMusicDelayTime;

    /// <summary>Has the lighter sounds of small wins.</summary>
    public bool isNiceWin;

    IncreaseText? WinCoinsText;
    bool mCanClick, _counted;

    /// <summary>The amount of the dialog that was opened last.</summary>
    public static long bigWinCoins { get => Last.Coins; private set => Last.Coins = value; }

    sealed class Amount
    {
        public long Coins;
    }

    static Amount Last => Stage.Current.Service(static () => new Amount());

    public void SetCoinsNumber(Action? dialogCloseCallBack)
    {
        WinCoinsText = Node.Get<IncreaseText>(Number);
        AddCloseOnClick(dialogCloseCallBack);
        MonoFun.FindButtonAndSetOnClick(Node, "BtnAccept", OnPointerClick);
        var target = bigWinCoins = DictionaryUtil.GetLongByKey(qmAction?.para, SlotControllerConstants.bigWinCoin_Key);
        this.After(mCanClickTime, () => mCanClick = true);
        this.After(mMusicDelayTime, () =>
        {
            if (_counted) return;
            if (isNiceWin) AudioEntity.Instance.PlayRollUp3Effect();
            else AudioEntity.Instance.PlayRollUp2Effect();
        });
        if (WinCoinsText == null || target <= 0)
        {
            Counted();
        }
        else
        {
            WinCoinsText.onCompleted = Counted;
            WinCoinsText.SetTo(target, mTextAddTime);
        }
        ThirdPartyTraceManager.Instance.CURRENCY_CHANGE_Trace(Node.Name, target);
    }

    public void OnClick(Touch touch) => OnPointerClick();

    public void OnPointerClick()
    {
        if (mCanClick && !_counted) WinCoinsText?.SetTo(bigWinCoins, 0);
    }

    public override void Close()
    {
        var closes = MUIDisplayState == UIDisplayState.Normal;
        base.Close();
        if (closes) SlotEventPoint.OnBigWinClose();
    }

    protected override void Gone()
    {
        StopCounting();
        base.Gone();
    }

    void Counted()
    {
        if (_counted) return;
        _counted = true;
        StopCounting();
        if (isNiceWin) AudioEntity.Instance.PlayRollEnd3Effect();
        else AudioEntity.Instance.PlayRollEnd2Effect();
        foreach (var coins in Node.GetAllBelow<Particles>()) coins.Stop();
        MonoFun.PlayAnimation(animator, "counted");
        this.After(0.5, Close);
    }

    void StopCounting()
    {
        if (isNiceWin) AudioEntity.Instance.StopRollUp3Effect();
        else AudioEntity.Instance.StopRollUp2Effect();
    }
}
