using Events.Missions.Daily;
using Events.Missions.Diamonds;

namespace Events.Missions;

/// <summary>Finishes a task for gems.</summary>
public class UseGemsCompleteMissionDialog : UseGemsCommonDialog
{
    public void CompleteMission(long gems, BaseTask baseTask, Action? callback) => Offer(gems, done =>
        // The request is the same for every list of tasks; it gives the gems back when it fails.
        MissionDiamondChallengeManager.Instance.UseGemsComplete(gems, baseTask, (reply, success) =>
        {
            if (success)
            {
                DailyMissionManager.Instance.OnSpinResponse(reply);
                callback?.Invoke();
            }
            done(success);
        }));
}

public sealed class UseGemsCompleteDiamondChallengeDialog : UseGemsCompleteMissionDialog;
