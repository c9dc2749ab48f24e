/*
 * Checks that a template exists under the dialog's name or its resource path, then hands the
 * request to DialogManager, through WithBundle when a bundle is named. There the request becomes a
 * job that opens at once or joins the queue.
 */
using Game.Actions;
using Game.Resources;

namespace Game.Dialogs;

/// <summary>
/// Opens dialogs for configured actions: by the name of their screen file, which says what class they are, from the
/// packed content or a bundle.
/// </summary>
sealed class DialogOpener : IDialogOpener
{
    public bool IsBlocked => ShowingUIDialog.IsShowing;

    public bool Open(DialogRequest request)
    {
        var bundle = request.LoadType == ResourceManager.streamBundle_TYPE ? request.BundleName : "";
        var path = request.ResourcePath == "" ? request.Dialog : request.ResourcePath;
        if (!AssetBundle.HasTemplate(bundle, request.Dialog) && !AssetBundle.HasTemplate(bundle, path))
        {
            // On false nothing has been opened or called back, so the caller must end the action
            // itself, as DialogManagerInstance.Open does.
            Missing.Dialog(request.Dialog);
            return false;
        }
        if (bundle == "") DialogManager.Instance.Open(request);
        else DialogManagerInstance.WithBundle(request.Action, bundle, () => DialogManager.Instance.Open(request));
        return true;
    }
}

public sealed partial class DialogManager
{
    internal void Open(DialogRequest request)
    {
        var path = request.ResourcePath == "" ? request.Dialog : request.ResourcePath;
        // The template decides the class: a node without a UIDialog gets a plain one.
        var job = new Job(request.Dialog, request.Action, static node => node.Get<UIDialog>() ?? node.Add<UIDialog>(),
            request.Init, request.Close,
            ResourceManager.LoadMethod(path, request.BundleName, request.LoadType), request.IsInTopAndBottom,
                request.Paras);
        if (request.AtOnce) ShowAtOnce(job);
        else Queue(job);
    }
}
