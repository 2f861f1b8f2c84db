using System.Security.Cryptography;
using HarmonyLib;
using Keepfall.LocalServer;

namespace Keepfall.Game.Tests;

public sealed class HotPatchTests : LaunchTest
{
    readonly ECDsa key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
    readonly LocalPeers peers;

    public HotPatchTests()
    {
        peers = new LocalPeers(new LocalPeersOptions(Folder, "secret"));
        foreach (var (name, value) in peers.ClientSettings) Settings.Give(name, value);
        HotPatch.PublicKey = Convert.ToBase64String(key.ExportSubjectPublicKeyInfo());
    }

    public override void Dispose()
    {
        HotPatch.Remove();
        peers.Dispose();
        key.Dispose();
        base.Dispose();
    }

    [Theory]
    [InlineData("", true)]
    [InlineData("altered", false)]
    [InlineData("for another version", false)]
    [InlineData("no key", false)]
    public void Only_what_the_publisher_signed_changes_the_program(string fault, bool runs)
    {
        var name = HotFixManager.NameOf(Device.Version, "default");
        var patch = HotPatch.Seal(PatchAssembly(), fault == "for another version" ? HotFixManager.NameOf("0.9", "default") : name, key);
        if (fault == "altered") patch[^1]++;
        if (fault == "no key") HotPatch.PublicKey = "";
        Files.WriteWhole(Path.Combine(Folder, "store", name), file => file.Write(patch));

        var manager = new SceneObject("patches").Add<HotFixManager>();
        Until(() => manager.process >= 1, "the check");
        Assert.Equal(runs ? "patched" : "网络超时", PlainWords.For(new OperationCanceledException()));

        // The next start finds it on this device.
        HotPatch.Remove();
        Assert.Equal("网络超时", PlainWords.For(new OperationCanceledException()));
        manager.StartHotFixTask();
        Until(() => manager.process >= 1, "the second check");
        Assert.Equal(runs ? "patched" : "网络超时", PlainWords.For(new OperationCanceledException()));
    }

    [Fact]
    public void Without_a_patch_the_game_goes_on()
    {
        var manager = new SceneObject("patches").Add<HotFixManager>();
        Until(() => manager.process >= 1, "the check");
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_patch_goes_away_whole_however_often_it_came()
    {
        var patch = HotPatch.Seal(PatchAssembly(), "x", key);
        for (var i = 0; i < 30; i++)
        {
            Assert.True(HotPatch.Apply(patch, "x"));
            Assert.Equal("patched", PlainWords.For(new OperationCanceledException()));
            HotPatch.Remove();
            Assert.Equal("网络超时", PlainWords.For(new OperationCanceledException()));
        }
    }

    /// <summary>This very assembly: it holds the class below.</summary>
    static byte[] PatchAssembly() => File.ReadAllBytes(typeof(HotPatchTests).Assembly.Location);

    [HarmonyPatch(typeof(PlainWords), nameof(PlainWords.For))]
    static class Patch
    {
        static void Postfix(ref string __result) => __result = "patched";
    }
}
