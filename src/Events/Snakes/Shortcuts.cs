namespace Events.Snakes;

/// <summary>What all screens of snakes and ladders reach for.</summary>
static class Shortcuts
{
    public static SnakeLadderGameManager Temple => SnakeLadderGameManager.Instance;

    public static void Sound(string name, bool loop = false) =>
        AudioManager.Instance.PlayEffectAudio(Temple.GetkGameMainBundleName(), "Audio/", name, loop);
}
