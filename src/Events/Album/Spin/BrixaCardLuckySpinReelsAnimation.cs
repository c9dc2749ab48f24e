using Events.Tournaments;
using Game.Slots.Runtime;

namespace Events.Album.Spin;

/// <summary>
/// The lucky spin's wins light the cabinet and count in the tournament. No machine's bars hear of them.
/// </summary>
public sealed class BrixaCardLuckySpinReelsAnimation : ReelsAnimation
{
    long _points;

    /// <param name="points">The win in the machine's own units, as the server has drawn it.</param>
    public void ShowWin(long points)
    {
        _points = points;
        PlayNormalAwardAnimation();
    }

    public override void PlayNormalAwardAnimation()
    {
        if (_points <= 0) return;
        PlayWinCoinsAnimation();
        AudioEntity.Instance.PlayWheelStopAndWinSoundEffect();
        TourData.Instance.AddPoint(_points);
    }
}
