/*
 * Builds one item per catalogue entry and keeps a single one marked. A tap runs through
 * RefreshHeadUIAndCallBack, which remembers the item, marks it and tells the dialog;
 * OnRefreshAvatarMsg marks again, because ownership may have changed.
 */
namespace Game.Profile.Editing;

/// <summary>The list of avatars, of which one is marked.</summary>
public class PersonalDetailAvatarPanel : Component
{
    [Child("ScrollView/Viewport/Content")] Node itemParent = null!;

    readonly List<PersonalAvatarItem> _items = [];
    PersonalAvatarItem? _chosen;
    Action<PersonalAvatarItem>? mCallBack;

    /// <summary>
    /// Until the player taps, this is the item he wears; after that his choice stays, whatever he
    /// wears.
    /// </summary>
    PersonalAvatarItem? currentItem => _chosen ?? _items.Find(static item => item.CheckNowSelect());

    /// <param name="callBack">Hears of each new choice.</param>
    public void SetCurrentItem(Action<PersonalAvatarItem> callBack) => mCallBack = callBack;

    protected override void Created()
    {
        // The items must exist before Mark, which goes through the list.
        OnInitAvatar();
        Listen(AvatarManager.OnRefreshAvatarMsg, Mark);
        Mark();
    }

    protected virtual void OnInitAvatar()
    {
        InitAvatar<PersonalDetailFacebookItem>("FacebookAvatarItem",
            [PersonalDetailManager.Instance.GetFacebookItemInfo()]);
        InitAvatar<PersonalAvatarItem>("AvatarItem", PersonalDetailManager.Instance.AvatarItemInfos);
    }

    protected void InitAvatar<T>(string screen, IEnumerable<AvatarItemInfo> infos) where T : PersonalAvatarItem, new()
    {
        foreach (var info in infos)
        {
            var item = MonoFun.LoadSceneObjectBypath(screen, itemParent)!.Add<T>();
            item.Init(info, () => RefreshHeadUIAndCallBack(item));
            _items.Add(item);
        }
    }

    void RefreshHeadUIAndCallBack(PersonalAvatarItem item)
    {
        // A tap on the current item reports nothing, so the dialog doesn't take it for a change.
        if (item == currentItem) return;
        _chosen = item;
        Mark();
        mCallBack?.Invoke(item);
    }

    void Mark()
    {
        // Read once, since without a choice each reading searches the list.
        var current = currentItem;
        foreach (var item in _items) item.SetIsSelect(item == current);
    }
}
