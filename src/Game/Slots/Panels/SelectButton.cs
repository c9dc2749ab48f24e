/*
 * Passes its index to the dialog when clicked. Call Init once per button, as each call adds
 * another click handler.
 */
using Engine.Controls;

namespace Game.Slots.Panels;

/// <summary>One choice of a <see cref="SelectBonusDialog"/>.</summary>
public class SelectButton : Component
{
    protected SelectBonusDialog? selectBonusDialog;
    protected int index;

    public void Init(SelectBonusDialog selectBonusDialog, int index)
    {
        (this.selectBonusDialog, this.index) = (selectBonusDialog, index);
        Get<Button>()?.Clicked.Add(OnClickGetCoins);
    }

    public virtual void OnClickGetCoins() => selectBonusDialog.Living()?.Choose(index);
}
