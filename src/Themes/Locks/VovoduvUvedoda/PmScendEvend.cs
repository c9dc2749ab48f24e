/*
 * Gives each light state a method that fires one trigger on one of four animators, and does
 * nothing if that animator is not set. It keeps no state of its own, so the order of the effects
 * lies with the callers and the clips.
 */
using Engine.Animation;

namespace Themes.Locks.VovoduvUvedoda;

/// <summary>Switches the cabinet's four lights.</summary>
public sealed class PmScendEvend : Component
{
    public Animator? BaseGameLight, WinLight, ResSpinLinght, FreeSpinLinght;

    public void Bigwin() => WinLight?.Trigger("BigWin");
    public void SmallWin() => WinLight?.Trigger("SmallWin");
    public void WillWin() => WinLight?.Trigger("WillWin");
    public void WillWinOff() => WinLight?.Trigger("WillWinOff");
    /// <summary>
    /// Sends the same trigger name as Normal below, but to WinLight; resetting one light leaves the
    /// other as it is.
    /// </summary>
    public void LightNormal() => WinLight?.Trigger("Normal");

    public void Spin() => BaseGameLight?.Trigger("Spin");
    public void Normal() => BaseGameLight?.Trigger("Normal");
    /// <summary>
    /// Reel 0 gives Blink1 and reel 2 gives Blink3. Higher indexes stay at Blink3, so they cannot
    /// run into Blink4 and Blink5, which light several reels.
    /// </summary>
    public void Blink(int reel) => BaseGameLight?.Trigger($"Blink{Math.Min(reel, 2) + 1}");
    public void Anicipition(int reel) => BaseGameLight?.Trigger($"Anicipition{Math.Min(reel, 2) + 1}");
    public void AnicipitionOut() => BaseGameLight?.Trigger("AnicipitionOut");

    // Called by clips. There are three reels: the fourth light is both outer ones, the fifth all.
    public void Blink4() => BaseGameLight?.Trigger("Blink4");
    public void Blink5() => BaseGameLight?.Trigger("Blink5");
    public void Anicipition4() => BaseGameLight?.Trigger("Anicipition4");
    public void Anicipition5() => BaseGameLight?.Trigger("Anicipition5");

    public void ResSpinIn() => ResSpinLinght?.Trigger("ResSpinIn");
    public void ResSpinRun() => ResSpinLinght?.Trigger("ResSpinRun");
    public void ResSpinNormal() => ResSpinLinght?.Trigger("ResSpinNormal");

    public void FreeSpinIdle() => FreeSpinLinght?.Trigger("FreeSpinIdle");
    public void FreeSpinRun() => FreeSpinLinght?.Trigger("FreeSpinRun");
    public void FreeSpinWin() => FreeSpinLinght?.Trigger("FreeSpinWin");
    public void FreeSpinNormal() => FreeSpinLinght?.Trigger("FreeSpinNormal");
}
