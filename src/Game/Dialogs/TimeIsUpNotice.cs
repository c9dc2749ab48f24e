using Game.Actions;

namespace Game.Dialogs;

/// <summary>Tells that time is up. A tap that has come too late may bring it before the window's end does.</summary>
public sealed class TimeIsUpNotice
{
    const string Name = "TimeIsUpDialog";

    /// <summary>When it was last told on this stage, in seconds.</summary>
    public double Told { get; private set; } = double.NegativeInfinity;

    public static TimeIsUpNotice Current => Stage.Current.Service(static () => new TimeIsUpNotice());

    public void Open()
    {
        Told = Stage.Current.Clock.Time;
        if (DialogManager.Find(Name) == null) IDialogOpener.Current.Open(new DialogRequest(Name, null, AtOnce: true));
    }
}
