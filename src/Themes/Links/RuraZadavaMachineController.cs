namespace Themes.Links;

/// <summary>It stays in sight behind the small machine.</summary>
public sealed class RuraZadavaMachineController : LockIndepRepinController
{
    public override void OnChangeToDisable() => DisableCallBackAction?.Invoke();
}
