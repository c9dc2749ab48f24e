namespace Events.PickAdventure;

static class SecPickSound
{
    /// <param name="part">Of the bundle that holds it.</param>
    public static void Play(string name, string part = "Main") =>
        AudioManager.Instance.PlayEffectAudio(SecPickGameManager.Instance.Bundle(part), "Audio/", name);
}
