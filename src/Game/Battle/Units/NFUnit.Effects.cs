using System.Numerics;

namespace Keepfall.Game;

/// <summary>A unit's start, loop and stop effects and sounds.</summary>
public partial class NFUnit
{
    /// <summary>Z offset of start effects towards the camera.</summary>
    const float InFront = 3;

    /// <summary>Effects that stop with the unit.</summary>
    public readonly List<FightEffect> actionAddEffect = [];

    readonly List<Voice> loopSounds = [];

    /// <summary>Stops the effect with the unit. An effect that ends earlier leaves the list, because the pool may reuse it.</summary>
    public void AddEffect(FightEffect effect)
    {
        actionAddEffect.Add(effect);
        effect.Life.OnEnd(() => actionAddEffect.Remove(effect));
    }

    void ShowStart()
    {
        var at = heart!.Position;
        at.Z += ViewDepth.Towards(InFront);
        foreach (var name in GetEffect(NFResType.Start))
            if (Create(name, at, heart.Rotation, NFFight.current?.Transform) is { } effect && HasCollecter("startEffectAngle"))
                effect.Transform.Turn(new(0, 0, GetP<float>("startEffectAngle", noSec: true)));
        foreach (var name in GetEffect(NFResType.Loop))
            if (Create(name, heart.Position, heart.Rotation, heart) is { } effect) AddEffect(effect);

        foreach (var name in GetSound(NFResType.Start)) ZSoundTool.PlaySound(name, ZSoundTool.SoundType.fight);
        StopSounds();
        foreach (var name in GetSound(NFResType.Loop)) loopSounds.Add(ZSoundTool.CreateSoundLoopFight(name));
    }

    /// <summary>Plays the stop effects and sounds, unless the unit is off screen.</summary>
    protected void ShowStop()
    {
        if (!IsInnerScreen(Transform.Position.XY())) return;
        foreach (var name in GetEffect(NFResType.Stop))
            if (Create(name, heart!.Position, heart.Rotation, NFFight.current?.Transform) is { } effect
                && this is NFArrow or NFServant or NFEnemy or NFRangeItem && effect.Object.FindBelow<ParticleRangeFlag>() is not null)
                effect.Transform.LocalScale = new((GetDefP("attackrange", 1f) is var range and not 0 ? range : 1) * GetStatusP<float>(StatusType.UNITSCALE));
        foreach (var name in GetSound(NFResType.Stop)) ZSoundTool.PlaySound(name, ZSoundTool.SoundType.fight);
    }

    void StopEffects()
    {
        // Stopping an effect can remove others from the list.
        while (actionAddEffect is [.., var effect])
        {
            actionAddEffect.RemoveAt(actionAddEffect.Count - 1);
            if (!effect.IsLive()) continue;
            foreach (var trail in effect.Object.FindAllBelow<Trail>()) trail.Clear();
            effect.MyStop();
        }
    }

    void StopSounds()
    {
        foreach (var sound in loopSounds) ZSoundTool.StopSoundLoopFight(sound);
        loopSounds.Clear();
    }

    FightEffect? Create(string name, Vector3 position, Quaternion rotation, Transform? parent) =>
        EffectManager.current?.CreateEffect(name, position, rotation, parent, createUnitParam?.skinSuffix ?? "");
}
