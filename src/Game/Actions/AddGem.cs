/*
 * Credits gems, with activity as the fixed reason, once AddAmount.Do has taken the event's credit.
 */
namespace Game.Actions;

/// <summary>Credits gems.</summary>
public class AddGem(Dict? para, Dict? log) : AddAmount(para, log)
{
    protected override void Credit()
    {
        UserProfile.Instance.IncreaseGems(count, AddCoinType.activity, new Dict { ["EventID"] = eventID },
            showWaitingDailog: true);
        Fly(PathType.GemPosition);
    }
}
