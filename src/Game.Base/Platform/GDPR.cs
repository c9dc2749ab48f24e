namespace Game.Platform;

/// <summary>The player's consent to the privacy terms.</summary>
public static class GDPR
{
    const string IsGdprGranted_Key = "IsGdprGranted", HasSelectedGDPR_Key = "SelectedGDPR_20200410";

    public static bool IsGdprGranted
    {
        get => SharedPrefs.GetInt(IsGdprGranted_Key) == 1;
        set
        {
            SharedPrefs.SetInt(IsGdprGranted_Key, value ? 1 : 0);
            HasSelectedGDPR = true;
        }
    }

    /// <summary>The player has chosen, either way.</summary>
    public static bool HasSelectedGDPR { get => SharedPrefs.GetInt(HasSelectedGDPR_Key) == 1; set =>
        SharedPrefs.SetInt(HasSelectedGDPR_Key, value ? 1 : 0); }

    /// <summary>The player's country is one of those that ask for consent.</summary>
    public static bool isGdprRegion() =>
        QMCross.RegionTemp is not "" and var country && QMConfig.Instant.GetListValue("EUCountriesList") is { } list
            && Json.Write(list).Contains(country, StringComparison.Ordinal);

    public static bool IsShowGDPRDialog() => isGdprRegion() && !HasSelectedGDPR;
}
