using Game.Dialogs;
using Game.Slots.Bonus;
using Game.Slots.Runtime;

namespace Game.Slots.Panels;

/// <summary>Each child of its panel is a choice, numbered in their order.</summary>
public class SelectBonusDialog : UIDialog
{
    const float Unattended = 5, ChoiceTime = 1;

    /// <summary>Without it, "Animation/SelectButton".</summary>
    public Node? SelectPanel;

    bool _chosen;

    public List<SelectButton> selectButtons { get; } = [];
    public SelectBonusGame? selectBonusGame { get; set; }

    public override void InitUI()
    {
        base.InitUI();
        bResponseBackButton = false;
        SelectPanel ??= Node.Find("Animation/SelectButton/");
        foreach (var child in SelectPanel?.Children ?? [])
        {
            var button = child.GetOrAdd<SelectButton>();
            button.Init(this, selectButtons.Count);
            selectButtons.Add(button);
        }
        BetweenSpins.WhenUnattended(this, Unattended, () => Choose(0));
    }

    /// <summary>Shows the choice for a moment and leaves.</summary>
    public void Choose(int index)
    {
        if (_chosen) return;
        _chosen = true;
        selectBonusGame.Living()?.Select(index);
        this.After(ChoiceTime, ForceClose);
    }
}
