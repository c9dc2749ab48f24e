namespace Game.Actions;

/// <summary>A banner in the lobby: the event behind it gives its time, its condition and what a tap does.</summary>
public sealed class CarouselAdItem
{
    public readonly QMEvent? mQmEvent;

    /// <summary>Identity of the ad; without one there is none.</summary>
    public readonly string CarouselAdKey = "";
    public readonly int MyPosition = -1;

    /// <summary>Within the position, highest first.</summary>
    public readonly int Priority;

    /// <summary>Resource that holds the banner's picture; empty keeps the template's own.</summary>
    public readonly string linkURL = "";

    /// <summary>The banner's template within its bundle, or the name of a built-in one.</summary>
    public string AssetBundlePath = "", BundleName = "";
    public readonly string Prefab = "";

    /// <summary>Set by banners that show a countdown.</summary>
    public bool isOpenTime;
    public readonly bool IsDataValid;

    public CarouselAdItem(QMEvent? qmEvent, Dict? entry)
    {
        if (qmEvent == null || entry == null) return;
        mQmEvent = qmEvent;
        linkURL = DictionaryUtil.GetDictStringByKey(entry, "LinkURL");
        MyPosition = DictionaryUtil.GetIntByKey(entry, "Position");
        Priority = DictionaryUtil.GetIntByKey(entry, "Priority");
        AssetBundlePath = DictionaryUtil.GetDictStringByKey(entry, "ResourcePath",
            DictionaryUtil.GetDictStringByKey(entry, "AdPath"));
        CarouselAdKey = DictionaryUtil.GetDictStringByKey(entry, "Key");
        Prefab = DictionaryUtil.GetDictStringByKey(entry, "Prefab");
        if (CarouselAdKey == "") return;
        BundleName = DictionaryUtil.GetDictStringByKey(entry, "BundleName") is { Length: > 0 } bundle
            ? bundle : CarouselAdKey;
        IsDataValid = true;
    }

    public bool IsValid => IsDataValid && mQmEvent!.IsInDateTime();
    public bool CheckSatisfy => mQmEvent?.CheckSatisfy() == true;
    public bool IsLocked => mQmEvent?.IsLocked == true;
    public bool IsCanDelete => mQmEvent?.IsEventExpiration() == true;
    public DateTime GetEndTime => mQmEvent?.EndDateTime ?? default;
    public string GetVersion => mQmEvent?.Version ?? "";
    public Dict? para => mQmEvent?.para;
    public string? eventID => mQmEvent?.eventID;

    public void DoAction()
    {
        if (CheckSatisfy) mQmEvent!.doAction();
    }

    /// <summary>Takes the event out of the queue that holds it, before it is run from the banner.</summary>
    public void ClearQMEventGroup() => mQmEvent?.qmEventGroup?.RemoveQMEvent(mQmEvent);

    /// <summary>
    /// Takes the template from a feature's own bundle; false when the feature or the entry names none.
    /// </summary>
    public bool UseBundle(string? bundle)
    {
        if (string.IsNullOrEmpty(bundle) || Prefab == "") return false;
        BundleName = bundle;
        AssetBundlePath = bundle + "/" + Prefab;
        return true;
    }
}
