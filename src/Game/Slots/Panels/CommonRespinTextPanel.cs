/*
 * Draws the respins left as a number from 0 to 3, without pictures, and adds a sound when the
 * count is full.
 */
using Engine.Graphics;
using Game.Audio;

namespace Game.Slots.Panels;

/// <summary>Shows them as a text, on a panel whose animator is its parent's.</summary>
public class CommonRespinTextPanel : CommomRespinPanel
{
    const int Full = 3;

    public Label? leftRespin;

    protected override void Created()
    {
        // Must come before base.Created, which already plays a clip through OnShowRespinPanelMsg.
        myAnimator ??= Node.Parent?.Get<Engine.Animation.Animator>();
        base.Created();
    }

    public override void OnRespinTimesChangedMsg(int leftFreespinTime)
    {
        // Tests the raw number, so 5 sounds as well, though Show writes it as 3.
        if (start && leftFreespinTime >= Full) AudioEntity.Instance.PlayEffect("respinLeft");
        base.OnRespinTimesChangedMsg(leftFreespinTime);
    }

    protected override int Show(int left)
    {
        left = Math.Clamp(left, 0, Full);
        MonoFun.SetText_text(leftRespin, $"{left}");
        return left;
    }
}
