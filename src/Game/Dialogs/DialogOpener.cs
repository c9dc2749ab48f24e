using Game.Actions;

namespace Game.Dialogs;

/// <summary>Opens dialogs for configured actions: by the name of their screen file, which says what class they are.</summary>
sealed class DialogOpener : IDialogOpener
{
    public bool IsBlocked => ShowingUIDialog.IsShowing;

    public bool Open(DialogRequest request)
    {
        if (!Templates.Has(request.Dialog)) return false;
        DialogManager.Instance.Open(request);
        return true;
    }
}

public sealed partial class DialogManager
{
    internal void Open(DialogRequest request)
    {
        LoadGameobjet? load = request.ResourcePath == "" ? null : (_, _) => Templates.Load(request.ResourcePath);
        var job = new Job(request.Dialog, request.Action, static node => node.Get<UIDialog>() ?? node.Add<UIDialog>(), request.Init, request.Close, load,
            request.IsInTopAndBottom, request.Paras);
        if (request.AtOnce) Show(job);
        else Queue(job);
    }
}
