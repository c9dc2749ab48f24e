using Engine.Animation;

namespace Themes.Classic;

/// <summary>The hive glows and swarms during its free spins.</summary>
public class ZuzAzuzeFreespinGame : FreespinGame
{
    public Animator? bgAni;

    public override void OnEnterGame()
    {
        base.OnEnterGame();
        bgAni?.Trigger("freespin");
    }

    public override void OnFreespinEndDialogClose()
    {
        base.OnFreespinEndDialogClose();
        bgAni?.Trigger("out");
    }
}
