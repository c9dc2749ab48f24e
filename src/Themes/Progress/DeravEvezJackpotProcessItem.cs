namespace Themes.Progress;

/// <summary>A jackpot whose plate only dims while the bet is too low for it, and unlocks without a word.</summary>
public sealed class DeravEvezJackpotProcessItem : JackpotProcessItem
{
    static readonly Colour color = new(180 / 255f, 161 / 255f, 161 / 255f);

    public override void UnLockJackpot() => Show(locked: false);
    public override void LockJackpot() => Show(locked: true);

    // When the bet passes several jackpots at once, all but the dearest unlock this way.
    public override void UnLockJackpotNoTips() => UnLockJackpot();

    void Show(bool locked)
    {
        IsLocked = locked;
        if (Node.GetBelow<IncreaseText>()?.Get<Label>() is { } text) text.Colour = locked ? color : Colour.White;
        MonoFun.PlayAnimation(mJackpotAni, locked ? "lock" : "unlock");
    }
}
