using Game.Actions;

namespace Game.Tests.Actions;

/// <summary>Stands in for the dialogs: every name that begins with a capital exists.</summary>
public sealed class Dialogs : IDialogOpener
{
    public readonly List<DialogRequest> Open = [];
    public readonly List<string> Log = [];

    public bool IsBlocked => false;

    bool IDialogOpener.Open(DialogRequest request)
    {
        if (request.Dialog == "" || char.IsLower(request.Dialog[0])) return false;
        Open.Add(request);
        Log.Add(request.Dialog);
        request.Action?.onStart();
        return true;
    }

    /// <summary>Closes what is open, and what opens then; returns all that has been noted.</summary>
    public string CloseAll()
    {
        while (Open.Count > 0)
        {
            var request = Open[0];
            Open.RemoveAt(0);
            request.Close?.Invoke();
            request.Action?.onEnd();
        }
        var noted = string.Join(' ', Log);
        Log.Clear();
        return noted;
    }
}
