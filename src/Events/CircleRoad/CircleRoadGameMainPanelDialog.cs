namespace Events.CircleRoad;

/// <summary>The frame of the road: the time that is left, and music that changes with the level.</summary>
public sealed class CircleRoadGameMainPanelDialog : ShowingUIDialog
{
    string _music = "";

    static CircleRoadGameManager Town => CircleRoadGameManager.Instance;

    public override void InitUI()
    {
        base.InitUI();
        LastCall.CountDown(this, Town.GetExpireDateTime(), form: TimeForm.DaysUpper);
        Listen(RoadMsg.NewLevel, PlayMusic);
        Listen(RoadMsg.NewRound, PlayMusic);
        PlayMusic();
    }

    void PlayMusic()
    {
        var music = Town.ShownLevel % 2 == 1 ? "background_1" : "background_2";
        if (music != _music) SetMyBackGroundMusic(Town.GetkGameMainBundleName(), _music = music);
    }
}
