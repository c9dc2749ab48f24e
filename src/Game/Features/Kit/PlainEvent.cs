using Game.Actions;
using Game.Actions.Activities;
using Game.Dialogs;

namespace Game.Features.Kit;

/// <summary>An event without a manager, by its key: whether it runs, its buff and record, and its dialogs.</summary>
public readonly record struct PlainEvent(string Key)
{
    public bool IsOn => NormalFeatureManager.Instance.CheckNormalFeatureExist(Key);

    /// <summary>Null unless it runs now.</summary>
    public BuffItem? Buff => BuffDataManager.Instance.GetBuffNodeByKey(Key);

    /// <summary>An empty one when the server has sent none.</summary>
    public ActivityRecordNode Record => ActivityRecordManager.Instance.GetRecordNodeByKeyAndCreateNew(Key);

    public Dict? Config => QMConfig.Instant.GetDictionaryValue(Key);

    public string Bundle(string part) => NormalFeatureManager.Instance.GetBundleNameByKey(Key, "{0}" + part);

    /// <summary>Adds the action that opens one of its dialogs.</summary>
    public void AddOpener(string action, string dialog, string part)
    {
        var self = this;
        ActionTable.Dialog(action, dialog, () => self.Bundle(part));
    }

    /// <summary>Opens the screen of a dialog's class at once.</summary>
    /// <param name="closed">Called once, also when it can't be shown.</param>
    public void Open<T>(string part, Action<T>? init = null, Action? closed = null) where T : UIDialog =>
        Open(typeof(T).Name, part, closed, dialog => init?.Invoke((T)dialog));

    public void Open(string screen, string part, Action? closed = null, Action<Component>? init = null)
    {
        var request = new DialogRequest(screen, null, AtOnce: true)
        {
            BundleName = Bundle(part), LoadType = Resources.ResourceManager.streamBundle_TYPE, Init = init,
            Close = closed,
        };
        if (!IDialogOpener.Current.Open(request)) closed?.Invoke();
    }
}
