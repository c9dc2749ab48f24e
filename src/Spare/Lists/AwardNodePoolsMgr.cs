using Game.Actions.Awards;

namespace Spare.Lists;

/// <summary>Lends views of awards to the rows of a list below it, and takes them back when a row leaves.</summary>
public sealed class AwardNodePoolsMgr : Component
{
    readonly Dictionary<string, Queue<Node>> mTypeAwareObjPoolDict = [];

    /// <summary>Where idle views wait; without one, on the pool's own node.</summary>
    public Node? AwardItemPoolsPanel;

    Node Shelf => AwardItemPoolsPanel ?? Node;

    /// <summary>A shown view, named as its kind. The caller puts it in place and fills it.</summary>
    public Node GetAwardObjByType(string strType)
    {
        if (!mTypeAwareObjPoolDict.TryGetValue(strType, out var idle)) mTypeAwareObjPoolDict[strType] = idle = [];
        if (!idle.TryDequeue(out var view))
        {
            view = MonoFun.SetParent(GetAwardObjPrefabByType(strType), Shelf)!;
            view.Name = strType;
        }
        view.ActiveSelf = true;
        return view;
    }

    /// <summary>A view that this pool didn't make, or that was renamed, stays where it is.</summary>
    public void RecycleItem(Node? awardObj)
    {
        if (!awardObj.Exists() || !mTypeAwareObjPoolDict.TryGetValue(awardObj.Name, out var idle)
            || idle.Contains(awardObj))
            return;
        idle.Enqueue(awardObj);
        awardObj.ActiveSelf = false;
        MonoFun.SetParent(awardObj, Shelf);
    }

    /// <summary>A new view: the pool's own under "HidePanel", else the kind's, else the common one.</summary>
    public Node GetAwardObjPrefabByType(string strType) => Node.Find("HidePanel/" + strType) is { } own
        ? Copy.Of(own)
        : Templates.Load(AwardTable.Make(strType).GetAwardPrefab() ?? CommonAwardPanel.Item)!;
}
