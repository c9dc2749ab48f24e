namespace Themes.Wheels.ZivizIzidava;

/// <summary>Writes the three doors, and opens the first for a player who waits for "bonusTime" seconds.</summary>
public class ZivizIzidavaSelectBonusDialog : SelectBonusDialog
{
    public void OnInitUI(MachineData data, ZivizIzidavaBonusAward award)
    {
        foreach (var (index, button) in selectButtons.Index())
            (button as ZivizIzidavaBonusItem)?.InitUI(data, award.fc[index], award.fm[index]);
        this.After(data.machineSubConfig.getIntValue("bonusTime", 0), selectButtons[0].OnClickGetCoins);
    }
}
