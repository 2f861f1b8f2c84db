namespace Keepfall.Game;

/// <summary>The sounds of a monster. One plays at a time, and one can wait.</summary>
public sealed class SoundComponent : TSComponent
{
    /// <param name="cd">Seconds of rest after it.</param>
    /// <param name="actionName">The action that it goes with; empty for a blow.</param>
    public sealed record SoundData(SoundType type, float cd, string soundName, string actionName)
    {
        /// <summary>Seconds of rest left.</summary>
        public float countTime;
    }

    public readonly List<SoundData> soundDatas = [];
    public SoundData? currentSound, nextSound;
    SoundSource _soundPlayer = null!;

    public bool isPlaying => _soundPlayer.IsPlaying;

    public override void Load(TSEntity entity)
    {
        base.Load(entity);
        soundDatas.Clear();
        currentSound = nextSound = null;
        _soundPlayer = entity.Object.GetOrAdd<SoundSource>();
    }

    public override void Close()
    {
        base.Close();
        _soundPlayer.Stop();
    }

    /// <param name="data">Name, rest, occasion and action of each sound, separated by commas; the sounds by |.</param>
    public void SetData(string data)
    {
        foreach (var entry in data.Split('|'))
        {
            var values = entry.Split(',');
            if (values.Length < 3) throw new FormatException($"a monster's sound has three or four values, not \"{entry}\"");
            soundDatas.Add(new((SoundType)values[2].GetStrVal(0), values[1].GetStrVal(0f), values[0], values.ElementAtOrDefault(3) ?? ""));
        }
    }

    public SoundData? GetData(SoundType type, string actionName)
    {
        foreach (var sound in soundDatas)
            if (sound.type == type && (type != SoundType.Action || sound.actionName == actionName)) return sound;
        return null;
    }

    /// <summary>Lets a sound wait for its turn, unless it rests or a more important one waits.</summary>
    public void AddSound(SoundData? data)
    {
        if (data is { countTime: <= 0 } && (nextSound is null || SoundSystem.JudgeType(nextSound.type, data.type))) nextSound = data;
    }

    public void PlaySound(SoundData data)
    {
        currentSound = data;
        data.countTime = data.cd;
        _soundPlayer.Clip = ZUserData.Sound ? ZSoundTool.GetSound(data.soundName, ZSoundTool.SoundType.fight, debug: true) : null;
        _soundPlayer.Volume = ZUserData.SoundValue;
        _soundPlayer.Loop = data.type == SoundType.Move;
        _soundPlayer.Play();
    }
}
