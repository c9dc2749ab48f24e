using Engine.Animation;
using Game.Slots.Data;
using Game.Slots.Panels;
using Game.Slots.Runtime;

namespace Game.Slots.Bonus;

/// <summary>The player chooses free spins or respins in a dialog.</summary>
public class SelectBonusGame : BonusGame
{
    /// <summary>What the machine shows while the bonus is won.</summary>
    public Animator? bonusAni;

    /// <summary>Of the open dialog's choices.</summary>
    protected Animator? animator;

    bool _choosing;

    public SelectBonusData? bonusData => GetBonusGameData() as SelectBonusData;

    public override void OnEnterGame()
    {
        _choosing = true;
        // A dialog that goes without a choice must not take the feature with it.
        MachineDialogs.Open(machineController, nameof(SelectBonusDialog), this, opened =>
        {
            if (opened is not SelectBonusDialog dialog) return;
            dialog.selectBonusGame = this;
            animator = dialog.SelectPanel?.Get<Animator>();
            Sounds.PlayEffect("BonusIn");
        }, () => Select(0));
    }

    /// <summary>The first choice counts: 0 for free spins, 1 for respins.</summary>
    public virtual void Select(int selectIndex)
    {
        if (!_choosing || !this.Exists()) return;
        _choosing = false;
        Sounds.PlayEffect("BonusSelect");
        if (selectIndex is 0 or 1) MonoFun.PlayAnimation(animator, selectIndex == 1 ? "RespinSel" : "FreespinSel");
        MonoFun.PlayAnimation(bonusAni, "out");
        bonusData?.OnSelect(Data, selectIndex);
        machineController.machineGameState.ReportChoice(selectIndex == 0, selectIndex == 1);
        OnGameEnd();
    }
}
