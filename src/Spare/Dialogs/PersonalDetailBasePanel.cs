/*
 * Lets a page of the profile switch itself by message: from OnEnter until OnQuit it listens for a
 * page type, and is active only if the last one heard equals its own.
 */
using Game.Profile;

namespace Spare.Dialogs;

public enum PersonalDetailPanelType { None, Main, Props, Gifts, Puzzles, Medal }

public interface IPersonalDetailPanel
{
    void OnEnter(PersonalDetailDialog baseDialog);
}

/// <summary>A page of the profile that has no tab, and is shown by a message instead.</summary>
public class PersonalDetailBasePanel : Component, IPersonalDetailPanel
{
    const string RefreshMsg = "personalPanelRefresh";

    public PersonalDetailPanelType _type;

    protected PersonalDetailDialog? baseDialog { get; private set; }

    public virtual void OnEnter(PersonalDetailDialog baseDialog)
    {
        this.baseDialog = baseDialog;
        Stage.Bus.Listen<PersonalDetailPanelType>(RefreshMsg, OnRefreshUI);
    }

    public virtual void OnQuit() => Stage.Bus.Forget<PersonalDetailPanelType>(RefreshMsg, OnRefreshUI);
    public virtual void OnRefreshUI(PersonalDetailPanelType type) => Node.ActiveSelf = type == _type;

    protected override void Gone()
    {
        // Only OnEnter sets baseDialog, so a page that was never entered skips this. It stays set
        // after OnQuit, so an override of that must bear a second call.
        if (baseDialog != null) OnQuit();
    }
}
