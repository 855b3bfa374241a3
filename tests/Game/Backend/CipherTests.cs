/*
 * Pins two text ciphers to known results, inside a peer: Mary swaps letters by a table that
 * InitializeTable builds from a keyword, and Cesar shifts bytes.
 */
using KestrelEncryption;

namespace Tidehold.Game.Tests;

public sealed class CipherTests
{
    [Theory]
    [InlineData("TIDE")]
    [InlineData("TIDDET")]
    public void A_keyword_leads_the_alphabet_and_a_text_comes_back_without_its_foreign_letters(string keyword)
    {
        using var test = new TestPeer();
        test.Peer.Run(() =>
        {
            Mary.InitializeTable(keyword);
            Assert.Equal("TIDEABCFGHJKLMNOPQRSUVWXYZ .", Mary.cipherTable);
            // B, the alphabet's second letter, becomes the table's second, I; the '!' is dropped.
            Assert.Equal("ITE", Mary.EncryptString("bad!"));
            Assert.Equal("LOW TIDE.", Mary.Decrypt(Mary.Encrypt("Low_ tide7.")));
        });
    }

    [Fact]
    public void Shifted_bytes_come_back_also_where_they_wrapped()
    {
        using var test = new TestPeer();
        test.Peer.Run(() =>
        {
            var cipher = Cesar.Encrypt("Aé");
            // 0x41, 0xC3, 0xA9; the second wraps and skips one.
            Assert.Equal([142, 17, 246], cipher);
            Assert.Equal("Aé", Cesar.Decrypt(cipher));
            // Decrypt works in place: the array passed in now holds the plain bytes.
            Assert.Equal([0x41, 0xC3, 0xA9], cipher);
        });
    }
}
