/*
 * Registers the actions that open bingo's dialogs by name, so Add must run before any of them is
 * called for. The award action chooses its dialog from the type in its parameters when it runs.
 */
namespace Events.Bingo;

/// <summary>The actions by which configuration and server open bingo's dialogs.</summary>
static class BingoActions
{
    public static void Add()
    {
        // One part makes both names: "Buff" ties OpenBingoGameBuffDialog to BingoGameBuffDialog,
        // and also selects the bundle.
        foreach (var part in new[] { "Activity", "Buff", "Wild", "Dash", "Special" })
            ActionTable.Dialog($"OpenBingoGame{part}Dialog", $"BingoGame{part}Dialog", () =>
                BingoGameManager.Instance.Bundle(part));
        ActionTable.Dialog("OpenBingoGameAwardDialog", static para =>
            new(AwardDialog(DictionaryUtil.GetDictStringByKey(para, "type")),
                BingoGameManager.Instance.GetGameSwitchBundleName(), AtOnce: true));
        PurchaseSteps.Cards.Add(2, "bingo special", BingoGameSpecialDialog.OpenSpecial);
    }

    static string? AwardDialog(string type) => type switch
    {
        "HCoins" or "ABCoins" => "BingoGameCoinsAwardDialog",
        "BingoAddition" => "BingoGameAdditionAwardDialog",
        "BingoBall" => "BingoGameBallAwardDialog",
        "Level" => "BingoGameLevelSwitchDialog",
        "Round" => "BingoGameRoundSwitchDialog",
        _ => null,
    };
}
