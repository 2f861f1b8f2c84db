using System.Numerics;

namespace Keepfall.Game;

/// <summary>A ring of sprites around the area. At each notice the last one flies into the centre, and the trees may heal.</summary>
[Needs("当前小精灵数量", "可以治疗")]
public sealed class NFActionMount_30066 : UnitScript<NFRangeItem>
{
    const float Radius = 2.7f, Arrival = .3f;
    const int Track = 2;

    /// <summary>Degrees a second.</summary>
    public int rotateSpeed = 180;

    /// <summary>World units a second.</summary>
    public float spriteFlySpeed = 10;

    /// <summary>Offsets are along the world's axes: the ring doesn't flip when the hero that carries it turns round.</summary>
    readonly List<(Held<FightEffect> Effect, Vector3 Offset)> sprites = [];

    bool isStartFly;

    protected override void Begin()
    {
        var spritesNum = Need<int>("当前小精灵数量");
        for (var i = 0; i < spritesNum; i++)
        {
            var offset = (Vector3.UnitY * Radius).Rotate(360 / spritesNum * i, Vector3.UnitZ);
            var at = unit.Transform.Position + offset;
            var sprite = ShowEffect("sunFish", at, unit.Transform);
            sprites.Add((sprite, offset));
            Links.Play(EffectManager.E_JS_30066_show, at);
            sprite.Value?.Object.FindBelow<Skeleton>()?.Play(Track, "Forward", loop: true);
        }
        EachStep(Rotate);
        EachStep(Fly);
    }

    protected override void Notice(string name, NFActionTree tree) => isStartFly |= name == "小精灵飞向英雄" && sprites.Count > 0;

    protected override void End()
    {
        sprites.Clear();
        isStartFly = false;
    }

    void Rotate()
    {
        for (var i = 0; i < sprites.Count; i++) Move(i, sprites[i].Offset.Rotate(-rotateSpeed * QelFixedUpdateManager.deltaTime, Vector3.UnitZ));
    }

    void Fly()
    {
        if (!isStartFly) return;
        var (effect, offset) = sprites[^1];
        var distance = offset.Length() - spriteFlySpeed * QelFixedUpdateManager.deltaTime;
        if (distance >= Arrival)
        {
            Move(sprites.Count - 1, offset.Unit() * distance);
            return;
        }
        Links.Play(EffectManager.E_JS_30066_over, unit.Transform.Position);
        effect.Value.Live()?.MyStop();
        sprites.RemoveAt(sprites.Count - 1);
        unit.SetP("可以治疗", true);
        isStartFly = false;
    }

    void Move(int index, Vector3 offset)
    {
        sprites[index] = (sprites[index].Effect, offset);
        sprites[index].Effect.Value.Live()?.Transform.Position = unit.Transform.Position + offset;
    }
}
