/*
 * Credits coins when AddAmount.Do has taken the event's credit, then lets them fly from the
 * pressed object.
 */
namespace Game.Actions;

/// <summary>Credits coins.</summary>
public class AddCoin(Dict? para, Dict? log) : AddAmount(para, log)
{
    protected override void Credit()
    {
        try
        {
            // Without a type the reason is activity; an unknown name throws here, before the
            // balance is touched.
            var reason = Enum.Parse<AddCoinType>(DictionaryUtil.GetDictStringByKey(para, "AddCoinType",
                nameof(AddCoinType.activity)));
            UserProfile.Instance.IncreaseBalance(count, reason, eventID == "" ? [] : new Dict { ["EventID"] = eventID },
                showWaitingDailog: true);
        }
        catch (Exception e)
        {
            para["errormessage"] = e.Message;
            CloudReport.LogError("AdCreateError", para);
        }
        Fly(PathType.Position);
    }
}
