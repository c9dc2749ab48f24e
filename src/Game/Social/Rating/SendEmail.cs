/*
 * Lets an action queue do what the support button does; it ends without waiting for the mail.
 */
using Game.Actions;
using Game.Audio;

namespace Game.Social.Rating;

/// <summary>Writes to the support.</summary>
public sealed class SendEmail(Dict? para, Dict? log) : QMAction(para, log)
{
    protected override void Do()
    {
        AudioEntity.Instance.PlayClickEffect();
        SentEmailButton.Write();
        onEnd();
    }
}
