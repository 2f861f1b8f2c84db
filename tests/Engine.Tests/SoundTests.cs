/*
 * Checks that packing samples loses nothing and that sounds start, pause, end and share loudness
 * by the world's clock. The tests move that clock with World.RunFor and then ask the source or the
 * player what became of the sound.
 */
namespace Keepfall.Tests;

public class SoundTests : WorldTest
{
    /// <summary>
    /// One second long: 2000 bytes are 1000 samples of 16 bits, played at 1000 a second.
    /// </summary>
    static readonly SoundClip Second = new("second", 1000, 1, new byte[2000]);

    [Theory]
    [InlineData(1, 5000)]
    [InlineData(2, 5000)]
    [InlineData(2, 1)]
    public void Packed_samples_come_back_as_they_were(int channels, int frames)
    {
        var random = new Random(3);
        var samples = new short[channels * frames];
        // A tone, silence, and the worst noise there can be.
        for (var i = 0; i < samples.Length; i++)
        {
            // Cuts the array into thirds: of 5000 samples, number 1667 is the first with 5001 /
            // 5000 = 1.
            samples[i] = (i * 3 / samples.Length) switch
            {
                0 => (short)(30000 * Math.Sin(i * .01)),
                1 => 0,
                _ => random.Next(2) == 0 ? short.MinValue : short.MaxValue,
            };
        }
        var back = new short[samples.Length];
        SamplePacker.Unpack(SamplePacker.Pack(samples, channels), channels, back);
        Assert.Equal(samples, back);
    }

    [Fact]
    public void A_sound_ends_on_the_clock_and_pausing_holds_it()
    {
        var source = new SceneObject("Speaker").Add(new SoundSource { Clip = Second });
        var ends = 0;
        source.Ended += () => ends++;
        source.Play();
        World.RunFor(.5);
        source.Pause();
        // Paused time doesn't count: .5 + .4 leaves a tenth of the second, and the last .2 goes
        // past the end.
        World.RunFor(2);
        Assert.False(source.IsPlaying);
        source.Resume();
        World.RunFor(.4);
        Assert.True(source.IsPlaying);
        World.RunFor(.2);
        Assert.Equal((false, 1), (source.IsPlaying, ends));
    }

    [Fact]
    public void A_loop_sounds_until_its_object_is_switched_off()
    {
        var source = new SceneObject("Speaker").Add(new SoundSource { Clip = Second, Loop = true });
        source.Ended += () => Assert.Fail("a loop has no end");
        source.Play();
        World.RunFor(5);
        Assert.True(source.IsPlaying);
        source.Object.Active = false;
        Assert.False(source.IsPlaying);
        World.RunFor(2);
    }

    [Fact]
    public void A_volley_is_hardly_louder_than_a_few_shots()
    {
        var alone = SoundPlayer.Play(Second).Gain;
        var power = 0f;
        // Power is the sum of squared gains; twenty shots at full gain would make 20.
        for (var i = 0; i < 20; i++) power += MathF.Pow(SoundPlayer.Play(new("shot" + i % 5, 1000, 1, new byte[2000])).Gain, 2);
        // The shots last a second and still sound here, yet a newcomer gets full gain again.
        World.RunFor(.5);
        Assert.Equal((1, 1), (alone, SoundPlayer.Play(Second).Gain));
        Assert.InRange(power, 3, 10);
    }
}
