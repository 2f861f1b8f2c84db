using Keepfall.ContentBuilder;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Bench;

/// <summary>
/// Frames of a whole fight without a window, 10,000 of them with 200 more heroes that run about on both castles, against 50 such heroes for
/// four times as many frames. The fight itself runs equally long in both, so what remains is that one hero must not cost more among many.
/// </summary>
sealed class FightScene : IComparison
{
    const int Few = 50, Many = 200, Frames = 600;

    readonly SceneObject few = new("few");
    readonly SceneObject others = new("others");
    readonly List<DemoHero> heroes = [];

    public double Limit => 1.25;

    public void Ours()
    {
        Run(Many, Frames);
        Run(0, Frames * (Many / Few - 1));
    }

    public void Theirs() => Run(Few, Frames * Many / Few);

    void Run(int units, int frames)
    {
        if (heroes.Count == 0) Begin();
        few.Active = units > 0;
        others.Active = units > Few;
        for (var frame = 0; frame < frames; frame++)
        {
            if (frame % 50 == 0)
                for (var i = 0; i < units; i++) heroes[i].Walk((i + frame / 50) % 3 - 1);
            World.RunFrame(.02);
        }
    }

    void Begin()
    {
        ProjectContent.Open(static _ => { });
        Assets.Load<Template>("ui", "scenes", "fight").Create();
        World.RunFrame(.02);
        var sides = World.FindAll<DemoFighter>();
        for (var i = 0; i < Many; i++)
        {
            var side = sides[i % 2];
            var hero = Assets.Load<Template>("fightroles", "fightroles", (100001 + i % 12).ToString()).Create(i < Few ? few : others).Add<DemoHero>();
            hero.Role.SetHealth(1000);
            (hero.Range, hero.Ground) = (side.Hero.Range, side.Hero.Ground);
            hero.PutAt(new(side.Hero.Range.X + side.Hero.Range.Width * i / Many, 6));
            heroes.Add(hero);
        }
    }
}
