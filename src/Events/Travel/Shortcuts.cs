namespace Events.Travel;

/// <summary>What all screens of the travel board reach for.</summary>
static class Shortcuts
{
    public static FantacyTravelGameManager Trip => FantacyTravelGameManager.Instance;

    public static void Sound(string name) =>
        AudioManager.Instance.PlayEffectAudio(Trip.GetkGameMainBundleName(), "Audio/", name);

    /// <summary>Shows the bricks of the last chests on "AddMaterialText", or hides them.</summary>
    public static void ShowAdded(Node panel, bool shown)
    {
        panel.Write("AddMaterialText", "+" + Utilities.ThousandSeparatorNumber(Trip.mNodeAddMaterial));
        panel.Switch("AddMaterialText", shown);
    }
}
