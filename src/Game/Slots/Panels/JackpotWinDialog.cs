using Engine.Animation;
using Engine.Graphics;
using Engine.Input;
using Game.Audio;
using Game.Dialogs;
using Game.Slots.Bonus;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Game.Slots.Panels;

/// <summary>A jackpot is won on the player's own machine.</summary>
public class JackpotWinDialog : UIDialog
{
    /// <summary>Which one it is, and its symbol.</summary>
    public Image? SymbolNumber, JackpotSymbol;

    public IncreaseText? WinCoins;

    /// <summary>Pictures of the names, the grand one first.</summary>
    static readonly string[] Names = ["jackpots/grand", "jackpots/major", "jackpots/minor", "jackpots/mini"];

    /// <summary>Seconds until it closes by itself, where it does.</summary>
    const float Stay = 8;

    bool _counting;

    public static string Name(int level) => level >= 0 && level < Names.Length ? Names[level] : "";

    public override void InitUI()
    {
        base.InitUI();
        SymbolNumber ??= Node.Get<Image>("SettlementPanel/SymbolNumber/");
        JackpotSymbol ??= Node.Get<Image>("SettlementPanel/JackpotSymbol/");
        WinCoins ??= Node.Get<IncreaseText>("SettlementPanel/WinCoins/");
        var accept = MonoFun.FindButtonAndSetOnClick(Node, "BtnAccept/", () =>
        {
            WinCoins?.Completed();
            Close();
        });
        FeatureDialogs.CloseAfter(this, accept, Stay);
    }

    /// <summary>Counts the win up.</summary>
    public void Show(long coins, float seconds, string name = "", string symbol = "")
    {
        if (name != "") MonoFun.SetImage_Texture(SymbolNumber, name);
        if (symbol != "") MonoFun.SetImage_Texture(JackpotSymbol, symbol);
        AudioEntity.Instance.PlayEffect("Settlement");
        if (WinCoins == null) return;
        AudioEntity.Instance.PlayRollUp2Effect();
        _counting = true;
        WinCoins.onCompleted = EndCounting;
        WinCoins.SetTo(coins, coins > 0 ? seconds : 0);
    }

    protected override void Gone()
    {
        EndCounting();
        UserProfile.Instance.JustSendMessage();
        base.Gone();
    }

    void EndCounting()
    {
        if (!_counting) return;
        _counting = false;
        FeatureDialogs.EndCounting();
    }
}

/// <summary>For machines whose grand jackpot has a dialog of its own.</summary>
public class GrandJackpotDialog : JackpotWinDialog;

/// <summary>One jackpot above the reels: locked while the bet is too low for it. A tap raises the bet.</summary>
public class JackpotProcessItem : PlayAnimatorMono, IPressable
{
    public int mJackpotIndex;

    /// <summary>Shown when the jackpot unlocks.</summary>
    public Node? JackpotTips;

    /// <summary>Of the picture alone.</summary>
    public Animator? mJackpotAni;

    public void OnClick(Touch touch) => OnPointerClick();
    public virtual void OnPointerClick() => Stage.Bus.Send(OnNewJackpotProcess.OnSetJackpotIndexMsg, mJackpotIndex);

    public virtual void UnLockJackpot()
    {
        UnLockJackpotNoTips();
        AudioManager.Instance.PlayEffectAudio("JackpotUnlock");
        MonoFun.SetSceneObject_Active(JackpotTips, true);
    }

    public virtual void OnInit()
    {
        MonoFun.PlayAnimation(mJackpotAni, "idle");
        PlayAnimation("nolock");
    }

    public virtual void UnLockJackpotNoTips()
    {
        PlayAnimation("unlock");
        MonoFun.PlayAnimation(mJackpotAni, "unlock");
    }

    public virtual void LockJackpot()
    {
        PlayAnimation("lock");
        MonoFun.PlayAnimation(mJackpotAni, "lock");
    }

    public virtual void Win() => MonoFun.PlayAnimation(mJackpotAni, "win");
    public virtual void Idle() => MonoFun.PlayAnimation(mJackpotAni, "idle");
}

/// <summary>What a jackpot is worth that all players share.</summary>
public class SharedJackpotText : Component
{
    /// <summary>0 is the grand one.</summary>
    public int index;

    protected override void Created()
    {
        Listen("JackpotRefresh", Refresh);
        Listen(SlotControllerConstants.OnBetChange, Refresh);
        Listen(SlotControllerConstants.OnInitBet, Refresh);
    }

    void Refresh()
    {
        if (Get<IncreaseText>() is not { } number || JackpotData.Instance.GetCurrentJackpotRoom() is not { } room) return;
        var pool = room.GetServerPoolCoins(UserProfile.Instance.currentBetNumber, index);
        number.SetTo(pool, number.display > 0 && pool > number.display ? 2 : 0);
    }
}
