namespace Events.PickAdventure;

/// <summary>A full screen of the adventure, with its music and the time that is left. It closes at the end.</summary>
public abstract class SecPickGamePlace : ShowingUIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        var manager = SecPickGameManager.Instance;
        SetMyBackGroundMusic(manager.GetkGameMainBundleName(), "background");
        LastCall.CountDown(this, manager.GetExpireDateTime());
    }
}
