using Engine.Animation;
using Engine.Controls;
using Engine.Graphics;
using Engine.Input;
using Game.Actions;
using Game.Audio;
using Game.Dialogs;
using Game.Slots.Runtime;

namespace Game.Slots.Panels;

/// <summary>
/// The dialog of all five win tiers: it counts the win up and closes by itself; a tap takes it to the end, the next one
/// closes it. Its clip "in" leaves the reels a moment to show what has won, and then starts the counting.
/// </summary>
public class BigWinDialog : UIDialog, IBigWinDialog, IPressable
{
    const string Number = "ContentPanel/CoinPanel/WinCoinsText/";

    /// <summary>Times as many coins at each third of the counting.</summary>
    const float MoreCoins = 1.7f;

    /// <summary>Seconds that counting takes at least, and for which a win shows that has been counted before.</summary>
    const float Shortest = 2.5f, Told = 1;

    /// <summary>The part of its size by which the number grows at each third of the counting.</summary>
    public float growth = 0.08f;

    /// <summary>Seconds that counting takes, and until a tap is taken.</summary>
    public float mTextAddTime = 5, mCanClickTime = 2;

    /// <summary>Seconds from the beginning of the counting until its sound begins.</summary>
    public float mMusicDelayTime;

    /// <summary>Has the lighter sounds of small wins.</summary>
    public bool isNiceWin;

    /// <summary>From 1: the higher, the larger the orchestra.</summary>
    public int tier = 1;

    IncreaseText WinCoinsText = null!;
    bool mCanClick, _covers, _ended, _lowered;
    int _thirds;

    /// <summary>The amount of the dialog that was opened last.</summary>
    public static long bigWinCoins { get => Last.Coins; private set => Last.Coins = value; }

    sealed class Amount
    {
        public long Coins;
    }

    static Amount Last => Stage.Current.Service(static () => new Amount());

    public Action<long>? Counting { private get; set; }
    public long Counted { private get; set; }

    string Orchestra => $"WinCount{tier + _thirds}";

    public void SetCoinsNumber(Action? dialogCloseCallBack)
    {
        WinCoinsText = Node.Get<IncreaseText>(Number)!;
        // For its first second the reels are seen through it, but not touched: no spin may begin below.
        Node.GetOrAdd<TouchArea>();
        AddCloseOnClick(dialogCloseCallBack);
        MonoFun.FindButtonAndSetOnClick(Node, "BtnAccept", OnPointerClick);
        bigWinCoins = DictionaryUtil.GetLongByKey(qmAction?.para, SlotControllerConstants.bigWinCoin_Key);
        this.After(mCanClickTime, () => mCanClick = true);
        Counting?.Invoke(bigWinCoins - Counted);
        if (Counted > 0) BeginAt(Counted / (double)bigWinCoins);
        ThirdPartyTraceManager.Instance.CURRENCY_CHANGE_Trace(Node.Name, bigWinCoins);
        AudioManager.Instance.Prepare($"WinCount{tier}", $"WinCount{tier + 1}", $"WinCount{tier + 2}", $"WinEnd{tier}");
        _lowered = true;
        AudioManager.Instance.LowerMusic();
        if (Counted == bigWinCoins) Tell();
    }

    /// <summary>Called by the clip "in", when the number shows.</summary>
    public void StartCounting()
    {
        _covers = true;
        this.After(mMusicDelayTime, () =>
        {
            if (_ended) return;
            if (isNiceWin) AudioEntity.Instance.PlayRollUp3Effect();
            else AudioEntity.Instance.PlayRollUp2Effect();
            AudioManager.Instance.PlayEffectAudio(Orchestra, loop: true);
        });
        WinCoinsText.onUpdated = shown => Counting?.Invoke(bigWinCoins - shown);
        WinCoinsText.onCompleted = EndCounting;
        var left = 1 - (float)(Counted / (double)bigWinCoins);
        var seconds = Math.Max(Shortest, mTextAddTime * left);
        WinCoinsText.SetTo(bigWinCoins, seconds);
        for (var third = _thirds + 1; third < 3; third++) this.After(seconds * (1 - (1 - third / 3f) / left), Grow);
    }

    /// <summary>A tap on AUTO still ends automatic spins, and one on the reels while they are seen.</summary>
    public void OnPress(Touch touch)
    {
        if (!BetweenSpins.Automatic) return;
        var controls = SlotController.Current!.Node.GetAllBelow<IPressable>(hidden: false);
        controls.Find(control => (control is SpinButtonStyle || control is ReelButtonStyle && !_covers)
            && ((Component)control).Node.Contains(touch.Position))?.OnRelease(touch);
    }

    public void OnClick(Touch touch) => OnPointerClick();

    public void OnPointerClick()
    {
        if (_ended) Close();
        else if (mCanClick) WinCoinsText.SetTo(bigWinCoins, 0);
    }

    public override void Close()
    {
        var closes = MUIDisplayState == UIDisplayState.Normal;
        base.Close();
        if (closes) SlotEventPoint.OnBigWinClose();
    }

    protected override void Gone()
    {
        if (!_ended) Counting?.Invoke(0);
        StopCounting();
        if (_lowered) AudioManager.Instance.RaiseMusic();
        base.Gone();
    }

    /// <summary>As if it had counted so far itself.</summary>
    void BeginAt(double part)
    {
        WinCoinsText.Follow(Counted, goesOn: Counted < bigWinCoins);
        _thirds = Math.Min(2, (int)(part * 3));
        Node.Find("ContentPanel")?.Scale = new(1 + growth * _thirds);
        foreach (var coins in Node.GetAllBelow<Particles>()) coins.Rate *= MathF.Pow(MoreCoins, _thirds);
    }

    /// <summary>There is nothing left to count or to ask: it only says how large the win is.</summary>
    void Tell()
    {
        _covers = _ended = true;
        Node.Find("BtnAccept")?.ActiveSelf = false;
        MonoFun.PlayAnimation(animator, "told");
        this.After(Told, Close);
    }

    void Grow()
    {
        if (_ended) return;
        AudioManager.Instance.StopEffectAudio(Orchestra);
        _thirds++;
        AudioManager.Instance.PlayEffectAudio(Orchestra, loop: true);
        MonoFun.PlayAnimation(animator, "grow");
        Node.Find("ContentPanel")?.ScaleTo(new(1 + growth * _thirds), 0.3f, ActionCurve.EaseOutBack);
        foreach (var coins in Node.GetAllBelow<Particles>()) coins.Rate *= MoreCoins;
    }

    void EndCounting()
    {
        if (_ended) return;
        _ended = true;
        Counting?.Invoke(0);
        StopCounting();
        if (isNiceWin) AudioEntity.Instance.PlayRollEnd3Effect();
        else AudioEntity.Instance.PlayRollEnd2Effect();
        AudioEntity.Instance.PlayEffect($"WinEnd{tier}");
        foreach (var coins in Node.GetAllBelow<Particles>()) coins.Stop();
        MonoFun.PlayAnimation(animator, "counted");
        this.After(1.2, Close);
    }

    void StopCounting()
    {
        if (isNiceWin) AudioEntity.Instance.StopRollUp3Effect();
        else AudioEntity.Instance.StopRollUp2Effect();
        AudioManager.Instance.StopEffectAudio(Orchestra);
    }
}
