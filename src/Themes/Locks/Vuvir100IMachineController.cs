/*
 * Once the data exists, has the reels animation show the held reels.
 */
namespace Themes.Locks;

public class Vuvir100IMachineController : LastReelMachineController
{
    public override void CreateDataCallBack() => reelsAnimation.OnBetChanged();
}
