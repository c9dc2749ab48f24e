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
    public void LightNormal() => WinLight?.Trigger("Normal");

    public void Spin() => BaseGameLight?.Trigger("Spin");
    public void Normal() => BaseGameLight?.Trigger("Normal");
    public void Blink(int reel) => BaseGameLight?.Trigger($"Blink{Math.Min(reel, 2) + 1}");
    public void Anicipition(int reel) => BaseGameLight?.Trigger($"Anicipition{Math.Min(reel, 2) + 1}");
    public void AnicipitionOut() => BaseGameLight?.Trigger("AnicipitionOut");

    public void ResSpinIn() => ResSpinLinght?.Trigger("ResSpinIn");
    public void ResSpinRun() => ResSpinLinght?.Trigger("ResSpinRun");
    public void ResSpinNormal() => ResSpinLinght?.Trigger("ResSpinNormal");

    public void FreeSpinIdle() => FreeSpinLinght?.Trigger("FreeSpinIdle");
    public void FreeSpinRun() => FreeSpinLinght?.Trigger("FreeSpinRun");
    public void FreeSpinWin() => FreeSpinLinght?.Trigger("FreeSpinWin");
    public void FreeSpinNormal() => FreeSpinLinght?.Trigger("FreeSpinNormal");
}
