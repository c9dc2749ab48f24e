/*
 * Writes the number of inbox letters to the tab's red point, once at creation and again at each
 * UpdateInboxMsg.
 */
using Game.Actions;

namespace Game.Profile.Panels;

/// <summary>Counts the letters on their tab.</summary>
public sealed class PersonalDetailBtnGift : Component
{
    protected override void Created()
    {
        Listen(EventManager.UpdateInboxMsg, Refresh);
        Refresh();
    }

    void Refresh() => Node.Get<RedPointUI>("RedPoint")?.RefreshUI(EventManager.Instance.GetInboxQmEventCount());
}
