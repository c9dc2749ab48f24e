using Engine.Files;
using Game.Slots.Data;
using Game.Slots.Kit;
using Game.Slots.Runtime;

namespace Game.Shop;

/// <summary>A sale with a small machine, the part InnerMachine. Its spins are not reported, and it pays nothing itself.</summary>
public class TradeMachineDialog : TradeUIDialog
{
    /// <summary>The machine's file in content/machines/small.</summary>
    public string defaultTextAsset = "";

    InnerMachineController _machine = null!;

    /// <summary>Builds the reels, once.</summary>
    public void InitMachineData(string machineName)
    {
        var file = Json.Parse(File.ReadAllText(Content.File($"machines/small/{defaultTextAsset}.json"))) as Dict ?? [];
        SetParseDict(file);
        var config = new MachineConfig { name = machineName, dataName = machineName.ToLowerInvariant() };
        config.ParseDict(file);
        _machine = Node.GetBelow<InnerMachineController>()!;
        _machine.Node.Get<GameConfigs>()!.eTournamentBGColor = ETournamentBGColor.Dialog;
        _machine.Open(new DataSwitch(config, "", new JackpotRoom(machineName))
        {
            machineGameState = new MachineSpinState { currentBetNumber = 1, slotMachineConfig = config },
        });
    }

    /// <summary>May change the machine's file before it is read.</summary>
    protected virtual void SetParseDict(Dict file) { }

    /// <summary>Spins, and stops with this symbol in the middle of every reel.</summary>
    protected void SpinTo(int symbol, Action stopped)
    {
        var data = _machine.machineData;
        data.middlePositions = [.. Enumerable.Range(0, data.machineSubConfig.reelNumber).Select(reel =>
        {
            var strip = data.resultData.RandomStrips.GetRandomStrip(reel)!;
            return Enumerable.Range(0, strip.Count).First(stop => strip.GetValue(stop) == symbol);
        })];
        data.CreateData();
        _machine.Replay(stopped);
    }

    protected override void Gone()
    {
        if (_machine?.isSpining() == true) Audio.AudioEntity.Instance.StopReelSpinEffect();
        base.Gone();
    }
}
