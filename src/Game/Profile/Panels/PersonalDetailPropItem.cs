using Game.Features.Pieces;

namespace Game.Profile.Panels;

/// <summary>A cell for one event's game cards: its own screen "KEYProps.PropItem", or else the common one.</summary>
public sealed class PersonalDetailPropItem : Component
{
    public void Init(string activityName, ActivityItem activityItem)
    {
        var own = activityName + "Props.PropItem";
        if (MonoFun.LoadSceneObjectBypath(Templates.Has(own) ? own : "EventProps", Node) is not { } view) return;
        (view.Name, view.SiblingIndex) = (activityName, 0);
        var prop = view.GetOrAdd<PropItemBase>();
        if (prop.feature == "") prop.feature = activityName;
        prop.Init(activityItem);
        prop.SetCallback(ShowTipPanel);
    }

    public void ShowTipPanel() => Node.ToggleTip("TipPanel");
}
