/*
 * Shows one multiplier as text, picture and animation. Set stores a new value and plays its entry,
 * and the other Play methods replay the tier of the stored value, so the trigger always fits the
 * number shown.
 */
namespace Themes.Progress.VizivaViravoz;

/// <summary>One bat of the row. Its look and its triggers follow the tier of its multiplier.</summary>
public sealed class VizivaViravozBatItem : PlayAnimatorMono
{
    /// <summary>By tier.</summary>
    public List<string> spirtes = [];

    [Child("Body")] Image body = null!;
    [Child("Win/bf")] Image bf = null!;
    [Child("Text")] Label mText = null!;

    public int mMutipler { get; private set; } = 1;
    /// <summary>
    /// True from PlayOut until another trigger is played; the row uses it to find a free bat.
    /// </summary>
    public bool IsOut => currentAniTrigger.EndsWith("out", StringComparison.Ordinal);

    /// <summary>
    /// 1 is tier 1, 2 to 4 tier 2, 5 to 7 tier 3, 8 to 14 tier 4, and the rest tier 5.
    /// </summary>
    public static int ItemTrigger(int m) => m switch { 1 => 1, < 1 or >= 15 => 5, <= 4 => 2, <= 7 => 3, _ => 4 };

    public void OnInit(int m) => Set(m, "idle");
    public void PlayAddNew(int m) => Set(m, "in");
    public void AddMultiplier(int m) => Set(mMutipler + m, "in");
    public void OnEndFreespin(int m) => Set(m, m > 1 ? "in" : "idle");
    public void PlayIdle() => Play("idle");
    public void PlayOut() => Play("out");
    public void PlayMove() => Play("move");
    public void PlayAddCoins() => PlayAnimation("play");
    public string OnFreespinBG() => $"{ItemTrigger(mMutipler)}";

    public void PlayShow()
    {
        Play("win");
        if (mMutipler > 1) Shows.Sound("NowBat");
    }

    /// <summary>
    /// The value is stored before Play, which derives the tier from it.
    /// </summary>
    void Set(int m, string action)
    {
        (mMutipler, mText.Text) = (m, $"{m}x");
        body.Picture = bf.Picture = spirtes[ItemTrigger(m) - 1];
        Play(action);
    }

    void Play(string action) => PlayAnimation($"{ItemTrigger(mMutipler)}_{action}");
}
