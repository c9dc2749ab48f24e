namespace Themes.Locks.ZadiDoderoviRorediz;

/// <summary>
/// A prize of the ring. It plays "normal", "play" under the light, "win", and "empty" once it is taken.
/// </summary>
public sealed class ZadiDoderoviRoredizGoldItem : PlayAnimatorMono
{
    [Child("Face/Text")] Label Text = null!;
    [Child("Face/Icon")] Image JackpotIcon = null!;

    public bool IsWin { get; private set; }

    /// <param name="jackpot">The picture that stands in place of the text; empty for none.</param>
    public void Init(string text, string jackpot)
    {
        (IsWin, Text.Text, JackpotIcon.Node.ActiveSelf) = (false, text, jackpot != "");
        if (jackpot != "") JackpotIcon.Picture = jackpot;
        PlayAnimation("normal");
    }

    public void SetWinState()
    {
        IsWin = true;
        PlayAnimation("empty");
    }
}
