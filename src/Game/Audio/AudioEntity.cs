using Engine.Screens;

namespace Game.Audio;

/// <summary>The named sounds of the machines. A game may put a class of its own in its place.</summary>
public class AudioEntity
{
    /// <summary>Filled with the machine's number of reels (3 or 5) and the reel's own number from 1.</summary>
    public const string reelStop_Format = "ReelStop{0}_{1}";

    protected string Tournament = "Tournament", LevelUp = "LevelUp", Sliding = "Sliding", Respin1 = "Respin1",
    Respin2 = "Respin2",
        click = "Click", Lock = "Lock", enterRoom = "EnterRoom", spin = "Spin", rollingUp1 = "RollUp1",
        rollingUp2 = "RollUp2",
        rollingUp3 = "RollUp3", RollEnd1 = "RollEnd1", RollEnd2 = "RollEnd2", RollEnd3 = "RollEnd3",
        reelSpin = "ReelSpin",
        smartSound = "SmartSound", anticipationSound = "Anticipation", multiplier = "Multiplier",
        BonusTrigger = "BonusTrigger",
        diceRoll = "DiceRoll", wheelStopAndWin = "WheelStopAndWin";

    int _reelSpinIndex = 1;

    sealed class Place
    {
        public AudioEntity? Entity;
    }

    static Place Kept => Stage.Current.Service(static () => new Place());

    public static AudioEntity Instance => Kept.Entity ??= new AudioEntity();

    /// <summary>Has its effect only before the first sound.</summary>
    public static T? SetAudioEntityClass<T>() where T : AudioEntity, new() => (Kept.Entity ??= new T()) as T;

    public static void ActiveAudioEntity() => SetAudioEntityClass<AudioEntity>();

    static AudioManager Manager => AudioManager.Instance;

    public bool EnableSound { get => Manager.EnableSound; set => Manager.EnableSound = value; }

    public void PlayEffect(string audioName) => Manager.PlayEffectAudio(audioName);
    public void PlayMuisc(string audioName) => Manager.PlayMusicAudio(audioName);

    /// <summary>Each machine has it in a key of its own. What follows in a spin has time to get ready.</summary>
    public void PrepareSpin() => Manager.Prepare(spin);

    public virtual void PlaySpinAudio() => PlayEffect(spin);
    public void PlayBonusTriggerEffect() => PlayEffect(BonusTrigger);
    public void PlayTournamentEffect() => PlayEffect(Tournament);
    public void PlayLevelUpEffect() => PlayEffect(LevelUp);
    public void PlaySlidingEffect() => PlayEffect(Sliding);
    public void PlayRespin1Effect() => PlayEffect(Respin1);
    public void PlayRespin2Effect() => PlayEffect(Respin2);
    public void PlayLockEffect() => PlayEffect(Lock);
    public void PlayEnterRoomEffect() => PlayEffect(enterRoom);
    public void PlayMultiplierEffect() => PlayEffect(multiplier);
    public void PlayDiceRollEffect() => PlayEffect(diceRoll);
    public void PlayWheelStopAndWinSoundEffect() => PlayEffect(wheelStopAndWin);
    public void PlayRollEnd1Effect() => PlayEffect(RollEnd1);
    public void PlayRollEnd2Effect() => PlayEffect(RollEnd2);
    public void PlayRollEnd3Effect() => PlayEffect(RollEnd3);
    public void PlayCollectCoinsEffect() => PlayEffect("CoinCollect");
    public void PlayBigWinEffect(bool isMegawin = false) => PlayEffect(isMegawin ? "MegaWin" : "BigWin");
    public void PlayReelStopEffect(string endSoundName) => Manager.PlayStep("ReelStop", endSoundName);

    /// <summary>Buttons are silent.</summary>
    public void PlayClickEffect() { }

    /// <summary>The tune under the level-up window, not the fanfare of <see cref="PlayLevelUpEffect"/>.</summary>
    public void PlayLevelupEffect() => Manager.PlayEffectAudio("Levelup", loop: true);

    public void PlayRollUp1Effect(float volume = 1, bool loop = true) =>
        Manager.PlayEffectAudio(rollingUp1, loop, volume);
    public void PlayRollUp2Effect(float volume = 1, bool loop = true) =>
        Manager.PlayEffectAudio(rollingUp2, loop, volume);
    public void PlayRollUp3Effect(float volume = 1, bool loop = true) =>
        Manager.PlayEffectAudio(rollingUp3, loop, volume);
    public void StopRollUp1Effect() => Manager.StopEffectAudio(rollingUp1);
    public void StopRollUp2Effect() => Manager.StopEffectAudio(rollingUp2);
    public void StopRollUp3Effect() => Manager.StopEffectAudio(rollingUp3);
    public void StopRollEnd2Effect() => Manager.StopEffectAudio(RollEnd2);
    public void StopTournamentEffect() => Manager.StopEffectAudio(Tournament);

    /// <param name="dialog">In which the tense reel lies; none for the machine that is played.</param>
    public void PlayAnticipationSoundEffect(object? dialog = null) =>
        Manager.PlayAccompaniment(anticipationSound, dialog);
    public void StopAnticipationSoundEffect(object? dialog = null) =>
        Manager.StopAccompaniment(anticipationSound, dialog);

    /// <summary>Three sounds take turns.</summary>
    /// <param name="dialog">In which the reels lie; none for the machine that is played.</param>
    public void PlayReelSpinEffect(object? dialog = null)
    {
        _reelSpinIndex = (_reelSpinIndex + 1) % 3;
        Manager.PlayAccompaniment($"{reelSpin}{_reelSpinIndex + 1}", dialog);
    }

    /// <summary>Whichever of the three these reels have: others may have begun theirs since.</summary>
    public void StopReelSpinEffect(object? dialog = null)
    {
        for (var i = 1; i <= 3; i++) Manager.StopAccompaniment($"{reelSpin}{i}", dialog);
    }

    /// <summary>With all that sounds as long as reels run.</summary>
    public void PauseReelSpinEffect() => Manager.PauseAccompaniment();
    public void UnpauseRellSpinEffect() => Manager.ResumeAccompaniment();

    public void PlaySmartSoundEffect(int index) =>
        Manager.PlayStep(smartSound, $"{smartSound}{(index is >= 0 and < 5 ? index + 1 : 1)}");

    /// <summary>A machine's own sound climbs as the five common ones do, by notes of its key.</summary>
    public void PlaySmartSoundEffect(int index, string own) =>
        Manager.PlayStep(own,
            index switch { 1 => $"{own}+1", 2 => $"{own}+2", 3 => $"{own}+4", 4 => $"{own}+7", _ => own });

    public void PlaySceneMusic() => PlayMuisc(Scenes.Of(Stage.Current).Name);

    public void StopAllEffect() => AudioManager.GetInstance()?.StopAllEffectAudio();
    public void StopAllMusic() => AudioManager.GetInstance()?.StopSceneMusic();

    public void StopAllAudio()
    {
        StopAllMusic();
        StopAllEffect();
    }

    public void PauseAllMusic(float delayDuration = 0) => Manager.PauseAllMusicAudio(delayDuration);

    public void GetWheelStopAndWinAudioLength(Action<float> callback) =>
        Manager.GetAudioLength(wheelStopAndWin, callback);
}
