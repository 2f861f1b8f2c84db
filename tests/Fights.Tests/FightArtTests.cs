/*
 * Checks which textures a fight preloads and draws. PageRecorder takes the place of the picture
 * output and collects both kinds in sets that grow over all scenes of a test, so the tests copy
 * them at chosen moments and compare later drawing with the copies.
 */
using Keepfall.Game;

namespace Keepfall.Fights.Tests;

public sealed class FightArtTests : FightTest
{
    readonly PageRecorder pages = new();

    public override void Dispose()
    {
        // The output is static and would otherwise keep feeding this recorder in later tests.
        Pictures.Output = null;
        base.Dispose();
    }

    [Theory]
    [InlineData(30054)]
    [InlineData(50001)]
    [InlineData(50002)]
    [InlineData(60034)]
    public void The_art_of_a_skill_is_loaded_before_its_fights_and_for_no_others(int skill)
    {
        Pictures.Output = pages;
        Open(ParadeField.SparringSkill);
        var plain = pages.Preloaded.Union(pages.Drawn).ToHashSet();
        var scene = Open(skill);
        // Copied after opening but before running: a page drawn later that isn't in here was
        // loaded too late.
        var ready = pages.Preloaded.Union(pages.Drawn).ToHashSet();
        scene.RunTo(80);
        Assert.Empty(pages.Drawn.Except(ready).Select(page => page.Name));
        Assert.NotEmpty(pages.Drawn.Except(plain));
    }

    [Fact]
    public void A_plain_fight_loads_a_small_part_of_all_rigs()
    {
        Pictures.Output = pages;
        Open(ParadeField.SparringSkill);
        var rigs = Assets.Opened.Single(bundle => bundle.Name == "_skeletonasset").Pages;
        // The lower limit of 1 rules out passing because nothing was preloaded.
        Assert.InRange(Pixels(rigs.Where(pages.Preloaded.Contains)), 1, Pixels(rigs) / 5);

        static long Pixels(IEnumerable<AtlasPage> all) => all.Sum(page => (long)page.Width * page.Height);
    }

    static ParadeScene Open(int id) => new(new(ParadeEntry.Named($"{id}")[0]) { Aim = ParadeAct.AtHero, Seconds = 7 });

    sealed class PageRecorder : IPictureOutput
    {
        public HashSet<Texture> Preloaded { get; } = [];

        public HashSet<Texture> Drawn { get; } = [];

        public void Draw(Camera camera, QuadBuffer quads)
        {
            foreach (var (texture, _) in quads.Runs) Drawn.Add(texture);
        }

        public void Preload(Texture texture) => Preloaded.Add(texture);
    }
}
