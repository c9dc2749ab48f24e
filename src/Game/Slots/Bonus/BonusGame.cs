using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Game.Slots.Bonus;

/// <summary>The extra game that a spin can win: a pick, a wheel, a second scene. It credits its own win, once.</summary>
public class BonusGame : BaseExtraAward
{
    /// <summary>Before <see cref="BaseExtraAward.Init"/>.</summary>
    public virtual void OnEnterMachine() { }

    /// <summary>The reels are built.</summary>
    public virtual void TranIn() { }

    /// <summary>The winning symbols move; then the game opens.</summary>
    public virtual void PlayWinBonusGameAnimation(GameCallback? callBack) => this.After(machineController.gameConfigs.TileAnimationDuration, () =>
    {
        machineController.reelsAnimation.Stop();
        callBack?.Invoke();
    });

    public virtual GameAward? GetBonusGameAward() => GetBonusGameData()?.GetGameAward();
    public virtual GameData? GetBonusGameData() => machineController.machineData.bonusGameData;
}
