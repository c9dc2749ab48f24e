using Engine.Animation;

namespace Themes.Locks;

/// <summary>Shows one reel's counter: it runs down as the reels start, and is charged when they have stopped.</summary>
public sealed class RerozovUdurazedFrame : Component
{
    [Child("frame/Text")] Label text = null!;

    int reelBonus;

    Animator Face => Get<Animator>()!;

    public void SetBonusText(int bonus)
    {
        text.Text = $"{reelBonus = bonus}";
        Face.Trigger(bonus > 0 ? "full" : "empty");
    }

    public void OnReelStartRun() => text.Text = $"{reelBonus = Math.Max(0, reelBonus - 1)}";

    /// <summary>Its reel keeps the player waiting.</summary>
    public void PlayAnticipation()
    {
        if (reelBonus > 0) Face.Trigger("play");
    }

    /// <param name="before">The counter as this spin found it.</param>
    /// <param name="charger">The symbol that has charged it, if any.</param>
    public void PlayFrameAnimation(int bonus, int before, BaseSymbolElement? charger)
    {
        if (bonus > reelBonus) charger?.PlayAnimation(before == 0 ? "lock" : "add");
        var (trigger, sound) = bonus > reelBonus ? before == 0 ? ("in", "Bonus") : ("add", "BonusAdd")
            : bonus == 0 && before > 0 ? ("out", "BonusOut") : ("", "");
        text.Text = $"{reelBonus = bonus}";
        Face.Trigger(trigger);
        if (sound != "") AudioManager.Instance.PlayEffectAudio(sound);
    }
}
