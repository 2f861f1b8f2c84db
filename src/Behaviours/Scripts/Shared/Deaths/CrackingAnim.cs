using System.Numerics;

namespace Keepfall.Game;

/// <summary>A model of two rigs: the intact one shows cracks below 80 % health, the broken one takes over below 50 % and shatters at the death.</summary>
/// <param name="size">The word with which the model's animation names end.</param>
public abstract class CrackingAnim(string size) : NFDestoryAnim<NFHarmableUnit>
{
    enum Wear
    {
        Intact,
        Cracked,
        Broken,
    }

    const int Track = 2;
    const float CrackedBelow = .8f, BrokenBelow = .5f, ShatterSeconds = 2;

    /// <summary>The names of the animations, indexed by <see cref="Wear"/>.</summary>
    readonly string[] attacks = [$"attack{size}", $"attack{size}2", $"attack_{size}"], idles = [$"Standby{size}", $"Standby{size}2", $"Idel_{size}"];

    readonly string shatter = $"suilieby{size}";

    public Skeleton initAnim = null!, hurtAnim = null!;

    Wear wear;

    /// <summary>The last looping request. It waits for an attack to end, and goes on after it.</summary>
    string gait = "";

    Skeleton Shown => wear == Wear.Broken ? hurtAnim : initAnim;

    // The unit's trees may ask for an animation before it has announced its start.
    public override void Init()
    {
        base.Init();
        wear = Wear.Intact;
        gait = idles[0];
        initAnim.Clear(Track);
        hurtAnim.Clear(Track);
        ShowBroken(false);
    }

    protected override void Wake() => unit.OnPlayAnim += PlayAnim;

    protected override void OnFrame()
    {
        if (!Life.Alive) return;
        var health = unit.hp / unit.maxHp;
        if (wear == Wear.Intact && health < CrackedBelow)
        {
            wear = Wear.Cracked;
            PlayOnce(idles[0]);
        }
        if (wear != Wear.Cracked || health >= BrokenBelow) return;
        wear = Wear.Broken;
        initAnim.Clear(Track);
        ShowBroken(true);
        PlayGait();
    }

    protected override void PlayDestroy(NFDestroyEvent? e)
    {
        Shatter();
        HoldFor(ShatterSeconds);
    }

    void PlayAnim(string name, Vector3 angle, bool isLoop, bool isStop, float speed)
    {
        if (name == shatter)
        {
            Shatter();
        }
        else if (isLoop)
        {
            gait = name;
            if (Shown.Playing(Track) is not { Loop: false }) PlayGait();
        }
        else
        {
            PlayOnce(name);
        }
    }

    void PlayOnce(string name) => Shown.Play(Track, Worn(name))?.Passed += PlayGait;

    void PlayGait(Playback? _ = null) => Shown.Play(Track, Worn(gait), loop: true);

    /// <summary>The variant of an animation for the present wear.</summary>
    string Worn(string name) => name == attacks[0] ? attacks[(int)wear] : name == idles[0] ? idles[(int)wear] : name;

    void Shatter()
    {
        ShowBroken(true);
        hurtAnim.Play(Track, shatter);
    }

    void ShowBroken(bool broken)
    {
        // The script may share an object with one of the rigs, so only their pictures are switched.
        initAnim.Object.Active = hurtAnim.Object.Active = true;
        initAnim.Get<Visual>()?.Enabled = !broken;
        hurtAnim.Get<Visual>()?.Enabled = broken;
    }
}
