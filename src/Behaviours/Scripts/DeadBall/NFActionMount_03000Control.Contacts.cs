using System.Numerics;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>What the ball does to the servants and heroes that it touches, and how the field's corners deflect it.</summary>
public sealed partial class NFActionMount_03000Control
{
    const float BlockHarm = 90;

    /// <summary>The change of speed of a hero who is hit by the ball.</summary>
    const float KnockBack = 25;

    void MyCollide(NFCollideEvent contact)
    {
        if (!Life.Alive) return;
        switch (contact.target)
        {
            case NFServant servant when !servant.GetDefP("tags", "")!.Contains("护盾"):
                Crush(servant);
                break;
            case NFRole hero:
                if (NFActionMount_10062Control.Of(hero) is not { currentXuanyunTime: > 0 }) Strike(hero);
                unit.SetP(ClearContacts, true);
                break;
            case NFRangeItem field when field.team == unit.team:
                if (DeflectedSpeed() is { } speed) Motion.SetSpeed(speed.X, speed.Y);
                break;
        }
    }

    /// <summary>A servant without a ranged attack pushes the ball by its remaining health as it dies.</summary>
    void Crush(NFServant servant)
    {
        if (!Decides || servant.GetInfo() is not { sendDestroyed: false } record) return;
        var push = .5f * (Above(servant.hp, 0, .9f) + Above(servant.hp, 300, .8f) + Above(servant.hp, 600, .7f));
        if (servant.GetDefP("attackrange", 0f) <= 0) TakeHit(servant, push);
        NFFightSync.current?.AddDestorySync2(NFDestroyEvent.Create(NFTag.Create(""), unit.GetInfo(), record, deepClone: true));
    }

    void Strike(NFRole hero)
    {
        const int HeavyHurt = 2;
        Harm(hero, BlockHarm);
        hero.roleBase?.SetHurt(HeavyHurt);
        var push = (hero.Transform.Position - Transform.Position).XY().Unit() * KnockBack * hero.GetP<float>("mass");
        hero.trans?.AddImpulse(push.X, push.Y);
        if (!Need<bool>(Rage))
        {
            TakeHit(hero, BlockHarm);
            Reverse();
        }
        if (!hero.GetStatusP<bool>(DIAUP)) hero.AddPConver(DIAUP, true);
    }

    void TakeHit(NFUnit from, float amount) => unit.Harm(NFHarmEvent.Create(unit.quality, unit.lv, null, amount, from, unit));

    /// <summary>Null at a wall, which bounces the ball by itself, and for a ball that is leaving the corner.</summary>
    Vector2? DeflectedSpeed()
    {
        var (at, speed) = (Transform.Position.XY(), Motion.speed);
        if (at != Vector2.Clamp(at, minLimit + new Vector2(selfColRadius), maxLimit - new Vector2(selfColRadius))) return null;
        return at switch
        {
            { X: < 0, Y: > 0 } => speed is { X: <= 0, Y: >= 0 } ? new(10, -10) : null,
            { X: > 0, Y: > 0 } => speed is { X: >= 0 } or { Y: >= 0 } ? new(-10, -10) : null,
            { X: > 0 } or { Y: < 0 } => speed is { X: >= 0 } or { Y: <= 0 } ? new(-10, 10) : null,
            { X: < 0 } => speed is { X: <= 0, Y: <= 0 } ? new(10, 10) : null,
            _ => null,
        };
    }
}
