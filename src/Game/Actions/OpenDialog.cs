/*
 * Turns an action's parameters into a DialogRequest for the current IDialogOpener. Do calls
 * DealParaDict first, because a table row writes into the same para that Do then reads. Bundle
 * name, load type and path start from the fields, a bundle replaces the last two, and entries in
 * para win over both. The request carries this action, so the dialog ends it.
 */
using System.Globalization;

namespace Game.Actions;

/// <summary>
/// Opens a dialog by its class name. The dialog tells the action when it shows and when it has closed.
/// </summary>
public class OpenDialog(Dict? para, Dict? log) : QMAction(para, log)
{
    internal Func<Dict, DialogRow>? Row { get; init; }

    public string dialogName = "";
    public string openMethod = "Open";
    public string bundleName = "";
    public string resourcePath = "";
    public string loadType = "localResource";
    public bool IsInTopAndBottom;

    /// <summary>Takes the new dialog, before its first frame.</summary>
    public Action<Component>? dialogInitCallBack;
    public Action? dialogCloseCallBack;

    /// <summary>Completes the parameters from the action's row in the table.</summary>
    public virtual void DealParaDict()
    {
        // Without a table or a matching row, para stays as configured.
        if (Row?.Invoke(para) is not { } row) return;
        if (row.Dialog != null) para["DialogName"] = row.Dialog;
        if (row.Bundle != null) para["BundleName"] = row.Bundle;
        para["LoadType"] = "streamBundle";
        // Comes after the row's names are written, since the path's {0} and {1} are filled from
        // para.
        para["ResourcePath"] = Format(row.Path, DictionaryUtil.GetDictStringByKey(para, "BundleName"),
            DictionaryUtil.GetDictStringByKey(para, "DialogName"));
        if (row.AtOnce) para["OpenMethod"] = "OpenAtOnce";
        if (row.Unload) para["Unload"] = true;
    }

    protected override void Do()
    {
        DealParaDict();
        dialogName = DictionaryUtil.GetDictStringByKey(para, "DialogName");
        bundleName = DictionaryUtil.GetDictStringByKey(para, "BundleName", bundleName);
        // Bundle "Gifts" with dialog "GiveCoins" gives "Gifts/Dialog/GiveCoins", unless para has
        // its own ResourcePath.
        if (bundleName != "")
        {
            loadType = "streamBundle";
            resourcePath = Format("{0}/Dialog/{1}", bundleName, dialogName);
        }
        openMethod = DictionaryUtil.GetDictStringByKey(para, "OpenMethod", "Open");
        loadType = DictionaryUtil.GetDictStringByKey(para, "LoadType", loadType);
        IsInTopAndBottom = DictionaryUtil.GetBoolByKey(para, "IsInTopAndBottom");
        resourcePath = DictionaryUtil.GetDictStringByKey(para, "ResourcePath", resourcePath);
        var request = new DialogRequest(dialogName, this, openMethod == "OpenAtOnce")
        {
            ResourcePath = resourcePath, BundleName = bundleName, LoadType = loadType,
            IsInTopAndBottom = IsInTopAndBottom, Paras = log,
            Init = dialogInitCallBack, Close = dialogCloseCallBack,
        };
        // When nothing opens, no dialog will report closing, so the action must end here or its
        // event would keep waiting.
        if (!IDialogOpener.Current.Open(request)) onEnd();
    }

    static string Format(string path, string bundle, string dialog) =>
        string.Format(CultureInfo.InvariantCulture, path, bundle, dialog);
}
